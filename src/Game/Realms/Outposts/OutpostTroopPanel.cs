/*
 * Shows the troops in one outpost, with totals on top and a folding row for each owner below.
 * SetOutpost only stores the structure, so it has to come before the window is enabled; Refresh
 * then does the work, and repeats it when troops, bonuses or names change. The figures combine two
 * sets of units, those of the city and those of its core structure.
 */
namespace Solvane.Game.Realms;

/// <summary>Whose troops stand in an outpost. The player can send those of others home.</summary>
public sealed class OutpostTroopPanel : WindowPanel
{
    [Wired] private Label totalTroopsValue = null!;
    [Wired] private Label powerValue = null!;
    [Wired] private Label troopCapacity = null!;
    [Wired] private Slider troopSlider = null!;
    [Wired] private UIRect heroPanel = null!;
    [Wired] private Image heroIcon = null!;
    [Wired] private ComponentPanelOutpostDonatedTroops troopHeaderTemplate = null!;
    [Wired] private UIRect scrollViewSpawnArea = null!;
    [Wired] private UIRect noTroopsNote = null!;

    private readonly RowList<ComponentPanelOutpostDonatedTroops, IGrouping<long, Unit>> owners = new();
    private Structure? outpost;

    public OutpostTroopPanel()
    {
        this.WhenTroopsChange(Refresh);
        this.WhenBonusesChange(Refresh);
        this.WhenNamesChange(Refresh);
        this.CloseWithOutpost(() => outpost);
    }

    public override bool BlockInput => true;

    public void SetOutpost(Structure shown) => outpost = shown;

    public void Refresh()
    {
        if (outpost is not { City: { } city } core)
            return;
        (long own, long stationed) = (city.GetTotalUnitCount(), core.GetTotalUnitCount());
        int capacity = core.GetUnitCapacity(Player.GetCurrentPlayer());
        // Only units in the core count against the capacity. With 300 in the city, 200 in the core
        // and room for 800, this reads 200 of 800, while the total below is 500.
        troopCapacity.Text = $"{SharedCostUtils.LargeValueFormat(stationed)} / {SharedCostUtils.LargeValueFormat(capacity)}";
        troopSlider.SetSilently((float)GameMath.Share(stationed, capacity));
        totalTroopsValue.Text = SharedCostUtils.LargeValueFormat(own + stationed);
        Hero? hero = core.GetHero();
        powerValue.Text = SharedCostUtils.LargeValueFormat(
            city.units.GetTotalPower() + core.GetTotalUnitPower() + (hero?.GetCurrentPower() ?? 0));
        heroPanel.Object.SetActive(hero != null);
        if (hero != null)
            SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroIcon);
        owners.EmptyNote = noTroopsNote.Object;
        // Empty stacks are dropped before grouping, so each group has at least one stack, as
        // ShowUnitHeader requires when it reads the first. Units without an owner id fall to the
        // current player and share a row with those that carry the player's id.
        owners.Fill(
            scrollViewSpawnArea, troopHeaderTemplate, core.units.Concat(city.units).Where(unit => unit.Quantity > 0).GroupBy(GetOwner),
            (row, troops) => row.ShowUnitHeader(city, troops.Key, [.. troops]));
    }

    protected override void HandleEnabled() => Refresh();

    /// <summary>The player's own troops need no name on them.</summary>
    private static long GetOwner(Unit unit) => unit.Owner > 0 ? unit.Owner : Player.GetCurrentPlayer()?.UniqueId ?? 0;
}
