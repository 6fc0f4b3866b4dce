using static Solvane.Game.WorldMap.TileInfoPanelType;

namespace Solvane.Game.WorldMap;

/// <summary>Tells what a tile is, in a small panel over it. Those of what can change look again every few seconds.</summary>
[LanguageKeys]
public class TileInfoPanel : Component
{
    private const string EmptyTitleTag = "empty_tile_tag";
    private const string LockedTitleTag = "locked_tile_tag";
    private const string CapturedByTitleTag = "captured_by_alliance_tile_tag";
    private const string CapturedTitleTag = "captured_tile_tag";
    private const float RefreshInterval = 3;

    [Wired] private Label title = null!;
    [Wired] private Label location = null!;
    [Wired] private TileBookmarkButton bookmark = null!;
    [Wired] private TileInfoOutgoingAttack? outgoingAttack;

    private TileInfoPanelType type;
    private WorldTarget target = null!;

    protected WorldTarget Target => target;

    protected TileInfoPanelType Type => type;

    /// <summary>What is shown comes and goes.</summary>
    protected virtual bool IsRefreshed => false;

    public void Set(TileInfoPanelType newType, WorldTarget newTarget)
    {
        (type, target) = (newType, newTarget);
        location.Text = TextUtils.Tile(target.Position.x, target.Position.y);
        // The capital is always among the places to go to.
        if (type != Wonder)
            bookmark.Init(target);
        outgoingAttack?.Set(target);
        if (!Fill())
            WorldSelectionController.GetSelectionController()?.tooltipController.RemoveTileInfoPanel();
        else if (IsRefreshed && !IsScheduled(nameof(UpdateLoop)))
            Repeat(nameof(UpdateLoop), RefreshInterval, RefreshInterval, UpdateLoop);
    }

    /// <summary>False when there is nothing to tell of any more.</summary>
    protected virtual bool Fill()
    {
        SetTitle(type is Megaship or TitanicStrider ? LanguageContext.GetText("rally_activity_title_text") : Describe());
        return true;
    }

    protected void SetTitle(string? text) => title.Text = text ?? "";

    private string? Describe()
    {
        if (target.Location is { } place)
            return LanguageContext.GetServerLanguageEntry(place.Name);
        if (target.Grid?.GetTerritoryAt(target.Position.x, target.Position.y) is not { } territory)
            return LanguageContext.GetText(EmptyTitleTag);
        if (territory.IsLocked())
            return LanguageContext.GetText(LockedTitleTag);
        return territory.HasAlliance() ? DescribeOwner(territory.GetAllianceUid()) : LanguageContext.GetText(EmptyTitleTag);
    }

    private string DescribeOwner(long allianceUid)
    {
        string? tag = target.Grid?.GetAllianceTag(allianceUid);
        if (string.IsNullOrEmpty(tag))
            return LanguageContext.GetText(CapturedTitleTag);
        string colour = AllianceUtils.HexOf(Player.GetCurrentPlayer()?.GetAlignmentWith(allianceUid));
        return LanguageContext.GetText(CapturedByTitleTag, TextUtils.ColorTag($"[{Label.Escape(tag)}]", colour));
    }

    private void UpdateLoop()
    {
        // Camps wait for their grid when it is on its way; everything else has gone with it.
        if (target.Grid != null || type is not (BlackOps or CrashedDropship or CovertTestingStation or Scavengers))
            Set(type, target);
    }
}
