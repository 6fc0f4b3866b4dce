namespace Solvane.Game.WorldMap;

/// <summary>Land that an alliance holds, with its tag in the colour of how it stands to the player.</summary>
[LanguageKeys]
public sealed class TileInfoPanelTagged : TileInfoPanel
{
    private const string Title = "captured_tile_tag";

    [Wired] private Image divider = null!;
    [Wired] private Label tagged = null!;

    /// <summary>The tag of the alliance that holds the tile; null for none that is known.</summary>
    public static string? FindTag(WorldTarget target) =>
        target.Grid?.GetTerritoryAt(target.Position.x, target.Position.y) is { } land && land.HasAlliance() && !land.IsLocked()
        && target.Grid.GetAllianceTag(land.GetAllianceUid()) is { Length: > 0 } tag
            ? tag
            : null;

    protected override bool Fill()
    {
        if (FindTag(Target) is not { } tag)
            return false;
        long alliance = Target.Grid!.GetTerritoryAt(Target.Position.x, Target.Position.y)!.GetAllianceUid();
        PlayerAlignmentType alignment = Player.GetCurrentPlayer()?.GetAlignmentWith(alliance) ?? PlayerAlignmentType.Enemy;
        SetTitle(LanguageContext.GetText(Title));
        divider.Sprite = OwnerLines.DividerOf(alignment);
        tagged.Text = $"[ {Label.Escape(tag)} ]";
        tagged.Colour = AllianceUtils.ColorOf(alignment);
        return true;
    }
}
