/*
 * Builds one foldable participant row for a rally's troop list. Init fills the header from a
 * UnitGroup, then fills unitScrollingElements with a RallyTroopsComponent for the group's units,
 * and leaves the row folded. From then on OnExpandClick flips IsUnfolded, which has no field of
 * its own.
 */
namespace Solvane.Game.Marches;

/// <summary>Somebody who takes part in a rally. It unfolds to show their troops.</summary>
public sealed class ComponentPanelRallyTroopHeader : Component, IFoldingRow
{
    [Wired] private Label playerName = null!;
    [Wired] private Label playerTotalTroopCount = null!;
    [Wired] private Label powerTotalCount = null!;
    [Wired] private Image playerAvatar = null!;
    [Wired] private UIRect expandIndicator = null!;
    [Wired] private UIRect unitListParent = null!;
    [Wired] private RallyTroopsComponent scrollingUnitElement = null!;

    private readonly RowList<RallyTroopsComponent, Unit> unitScrollingElements =
        new() { Shades = (TextUtils.evenColor, TextUtils.oddColor) };

    public long Owner { get; private set; }

    /// <summary>
    /// The state is read back from whether unitListParent is active, so the indicator and the list
    /// must be changed together through this setter.
    /// </summary>
    public bool IsUnfolded
    {
        get => unitListParent.Object.ActiveSelf;
        set => EngineUIUtils.Unfold(value, expandIndicator, unitListParent);
    }

    public void Init(UnitGroup group)
    {
        Owner = group.Owner;
        Player? player = Player.GetCurrentPlayer();
        // Without a current player the comparison with null is false, so player! below is reached
        // only when a player exists.
        bool isOwn = group.Owner == player?.UniqueId;
        if (!isOwn && group.GetOwnerName() == null)
            LogUtils.LogError("No rally unit group name set for owner: " + group.Owner);
        playerName.Text = PlayerTexts.GetName(group.GetOwnerName(), group.Owner);
        playerName.Colour = isOwn ? TextUtils.orangeColor : Colour.White;
        playerTotalTroopCount.Text = SharedCostUtils.LargeValueFormat(group.GetUnitCount());
        powerTotalCount.Text = TextUtils.DisplayShortenedValue(group.GetCurrentPower());
        int avatar = isOwn ? player!.PlayerIcon : group.GetOwnerIcon();
        SpriteResourceUtils.SetHeroThumbnailSprite(avatar, playerAvatar);
        unitScrollingElements.Fill(unitListParent, scrollingUnitElement, group.units, (row, unit) => row.Init(unit));
        // Comes last, so a row that is filled again for another group starts folded.
        IsUnfolded = false;
    }

    private void OnExpandClick() => IsUnfolded = !IsUnfolded;
}
