/*
 * Draws what the report tells from the location of the stored target, and turns a tap on the
 * button into a rally or an attack. SetTarget only stores the target; Refresh does the drawing,
 * when the panel is enabled and through FollowTarget. Everything is read from target at the time
 * it is needed, so a target without a location leaves the panel as it stands and the button
 * without effect.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A hostile place before the attack: who holds it, how strong they are, and what there is to win.</summary>
[LanguageKeys]
public sealed class AlienReportPanel : WindowPanel, IWorldTargetPanel
{
    private const string Level = "level_generic_text";
    private const string Health = "health_generic_text";
    private const string Rally = "rally_text";
    private const string Attack = "attack_text";

    [Wired] private Label nameAndLevelHeaderText = null!;
    [Wired] private Label locationDescription = null!;
    [Wired] private Label actionButtonText = null!;
    [Wired] private Label enemyStrengthValue = null!;
    [Wired] private Label totalTroopsValue = null!;
    [Wired] private Image largeBackgroundImage = null!;
    [Wired] private Image backgroundImage = null!;
    [Wired] private Image iconImage = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private AlienReportUnitComponent unitElement = null!;
    [Wired] private LocationRewardPanel rewardItemTemplate = null!;
    [Wired] private SceneObject winBattleLootHeader = null!;
    [Wired] private UIRect winBattleLootScrollview = null!;
    [Wired] private SceneObject destroyLocationLootHeader = null!;
    [Wired] private UIRect destroyLocationLootScrollview = null!;
    [Wired] private Label sharedLootNote = null!;
    [Wired] private Button attackButton = null!;

    private readonly RowList<AlienReportUnitComponent, Unit> units = new();
    private readonly RowList<LocationRewardPanel, LocationLoot> winLoot = new();
    private readonly RowList<LocationRewardPanel, LocationLoot> destructionLoot = new();
    private WorldTarget? target;

    /// <summary>
    /// The condition holds for a target that has its grid but no location on it, which is the very
    /// case in which Refresh has nothing to draw.
    /// </summary>
    public AlienReportPanel() => this.FollowTarget(() => target is { Grid: not null, Location: null }, Refresh);

    public override bool BlockInput => true;

    private Location? Location => target?.Location;

    public void SetTarget(WorldTarget newTarget) => target = newTarget;

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        // Past this check target can't be null either, since Location is read through it; the
        // later target! rests on that.
        if (Location is not { } location)
            return;
        // The health is worked out from the units that are left. Level 5 at 80 health reads as the
        // name, then the level and 80%, parted by bars.
        nameAndLevelHeaderText.Text = LanguageContext.GetServerLanguageEntry(location.Name)
            + $" | {Value(Level, $"{location.Level}")} | {Value(Health, $"{LocationHealth.GetHealthValueFromUnits(location.subtype, location.units, warn: false)}%")}";
        LocationReportLooks looks = LocationReportLooks.Of(location);
        locationDescription.Text = looks.Synopsis;
        ShowPictures(looks);
        units.Fill(scrollview, unitElement, location.units, static (row, unit) => row.Init(unit));
        // Strength weighs each unit by its power, while the next total only counts heads: 100
        // units of power 5 and 20 of power 30 make 1100 strength and 120 troops.
        enemyStrengthValue.Text = TextUtils.DisplayShortenedValue(location.units.Sum(static unit => unit.Quantity * unit.Power));
        totalTroopsValue.Text = TextUtils.DisplayShortenedValue(location.units.Sum(static unit => unit.Quantity));
        // Both lists have to be filled before the headers and the note below, which go by the
        // number of rows.
        winLoot.Fill(winBattleLootScrollview, rewardItemTemplate,
            LocationLoot.OfEveryWin(location), static (tile, loot) => tile.Init(loot));
        destructionLoot.Fill(
            destroyLocationLootScrollview, rewardItemTemplate,
            LocationLoot.OfDestruction(location), static (tile, loot) => tile.Init(loot));
        // Landmarks bring nothing home.
        winBattleLootHeader.SetActive(winLoot.Rows.Count > 0);
        destroyLocationLootHeader.SetActive(destructionLoot.Rows.Count > 0);
        // The note needs a place that takes a rally, rewards that are split, and at least one tile
        // in either list.
        sharedLootNote.Object.SetActive(location.RequireRally && SharedMarchDefines.SplitRallyRewards
            && winLoot.Rows.Count + destructionLoot.Rows.Count > 0);
        actionButtonText.Text = LanguageContext.GetText(location.RequireRally ? Rally : Attack);
        attackButton.Object.SetActive(WorldActions.CanDo(location.RequireRally ? WorldActionType.Rally : WorldActionType.Attack, target!));
    }

    private static string Value(string key, string value) =>
        $"{LanguageContext.GetText(key)} <b>{TextUtils.ColorTag(value, TextUtils.highlightedHex)}</b>";

    private void ShowPictures(LocationReportLooks looks)
    {
        // Places of another kind keep what the template shows.
        if (looks.Picture != null)
            (largeBackgroundImage.Sprite, iconImage.Sprite, backgroundImage.Sprite) = (looks.Picture, looks.Icon, looks.Background);
    }

    private void OnAttackButtonClick()
    {
        if (Location is not { } location)
            return;
        // The same test picks the button's text in Refresh, so change both together or the button
        // will do something else than it says.
        if (location.RequireRally)
            WorldActions.StartRally(target!);
        else
            WorldActions.ConfirmAttackNpc(target!, location);
    }
}
