/*
 * Lays out one scouting report: ScoutedTile describes the tile, ShowOccupier tells who stands on
 * open ground, ShowTroops fills the troop panel, and a row list holds the currencies of a city.
 * Init has to run before a button is used, because the click handlers read the report it keeps in
 * scouted. Sections for which the report has nothing are switched off.
 */
using static Solvane.Game.Inbox.ScoutingReportTroopsPanel;

namespace Solvane.Game.Inbox;

/// <summary>What the player's scouts have found on a tile, as far as their level lets them see.</summary>
[LanguageKeys]
public sealed class ScoutingReportPanel : WindowPanel
{
    private const string LocationLabel = "scout_report_location";
    private const string ScoutingLevelText = "scout_report_scouting_level";

    [Wired] private Label locationHeaderLabel = null!;
    [Wired] private Label scoutingLevelLabel = null!;
    [Wired] private UIRect viewButton = null!;
    [Wired] private Image tileBackground = null!;
    [Wired] private Image tileIcon = null!;
    [Wired] private Label tileName = null!;
    [Wired] private Label tileFacts = null!;
    [Wired] private UIRect occupierPanel = null!;
    [Wired] private Image intentIcon = null!;
    [Wired] private Label occupierName = null!;
    [Wired] private Label occupierFacts = null!;
    [Wired] private ScoutingReportTroopsPanel troopsPanel = null!;
    [Wired] private UIRect resourcesPanel = null!;
    [Wired] private UIRect currencyPanelTransform = null!;
    [Wired] private RewardItemPanel currencyComponent = null!;
    [Wired] private ScrollView scrollRegion = null!;
    [Wired] private Button goToButton = null!;
    [Wired] private Button attackButton = null!;

    private readonly RowList<RewardItemPanel, RewardLine> currencies = new();
    private InteractScoutMarchNotification scouted = null!;

    public override bool BlockInput => true;

    public void Init(InteractScoutMarchNotification report)
    {
        scouted = report;
        locationHeaderLabel.Text =
            $"{LanguageContext.GetText(LocationLabel)} {InboxTexts.White(TextUtils.Tile(report.destinationX, report.destinationY))}";
        scoutingLevelLabel.Text = LanguageContext.GetText(ScoutingLevelText)
            + TextUtils.Highlight($"{report.scoutLevel}");
        var tile = ScoutedTile.Of(report);
        (tileBackground.Sprite, tileIcon.Sprite) = (tile.Background, tile.Icon);
        // Enemy tiles reuse the same background with a shifted hue; null takes the shift off
        // again.
        tileBackground.Material = tile.IsEnemy ? ResourceManager.GetMarchResources().defenderHueShift : null;
        // Only a city with an owner can be viewed. An owner id of 0 is treated as nobody, here and
        // in the rest of this class.
        viewButton.Object.SetActive(!string.IsNullOrEmpty(report.citySubtype) && report.targetOwnerUid != 0);
        (tileName.Text, tileFacts.Text) = (tile.Name ?? "", string.Join('\n', tile.Facts));
        ShowOccupier(report);
        ShowTroops(report);
        // The result of Fill is taken as the number of rows, so the whole panel disappears when
        // the city has no currencies to show.
        int kinds = currencies.Fill(
            currencyPanelTransform, currencyComponent, RewardLines.Of(report.cityCurrencies),
            (row, line) => row.Init(line.SpriteName, line.ShortQuantity));
        resourcesPanel.Object.SetActive(kinds > 0);
        // There is something to attack where an owner is known or units hold the place. Comparing
        // with true makes a missing location count as no.
        attackButton.Object.SetActive(report.targetOwnerUid != 0 || report.location?.IsUnitTile() == true);
        // Asked once and handed to both buttons, so going there and attacking are switched for the
        // same reason.
        string? farAway = InboxTexts.TellFarAway(report.ownerHomeRealmUID);
        OffNote.Switch(goToButton, farAway);
        OffNote.Switch(attackButton, farAway);
    }

    protected override void HandleEnabled() => scrollRegion.ResetVertical(1);

    private static bool IsHeldByAliens(string? place) =>
        EnumUtils.FindWorldLocationBaseType(place) is WorldLocationBaseType.Aliens
            or WorldLocationBaseType.RaidMegaship or WorldLocationBaseType.RaidTitanicStrider;

    private void ShowOccupier(InteractScoutMarchNotification report)
    {
        // Cities and places with units are already described by the tile itself, so this panel is
        // for somebody's troops on other ground. A null location passes the test: owner 7 on bare
        // ground counts as an occupier, owner 0 does not.
        bool isOccupied = string.IsNullOrEmpty(report.citySubtype) && report.location?.IsUnitTile() != true && report.targetOwnerUid != 0;
        occupierPanel.Object.SetActive(isOccupied);
        if (!isOccupied)
            return;
        SpriteResourceUtils.SetMarchIntentSprite(report.marchIntent, intentIcon);
        occupierName.Text = InboxTexts.NameAndTag(
            Player.GetDisplayName(report.targetOwnerName), report.targetAllianceTag, InboxTexts.IsAllyMarch(report.targetAllianceTag)).Text;
        string intent = LanguageContext.GetText(EnumUtils.GetMarchObjectiveName(report.marchIntent));
        occupierFacts.Text = report.targetPower is { } power
            ? $"{intent}   {Fact(LanguageContext.GetText("scout_report_troop_power"), SharedCostUtils.LargeValueFormat(power))}"
            : intent;
    }

    private void ShowTroops(InteractScoutMarchNotification report)
    {
        // One sign of troops is enough, because a report may hold only a total, an estimate,
        // classes or a hero. Bonuses alone also keep the panel open, although they do not count as
        // troops.
        bool hasTroops = report.totalUnits != null || report.estimateTotalUnits != null
            || report.targetUnits.Count > 0 || report.targetUnitTypes.Count > 0
            || report.heroPresent || !string.IsNullOrEmpty(report.heroName);
        troopsPanel.Object.SetActive(hasTroops || report.stats.Count > 0);
        long count = report.CountTroops();
        // Aliens are asked for first, so their number goes under their own heading even when it is
        // an estimate.
        string label = IsHeldByAliens(report.locationSubtype) ? LanguageContext.GetText("scout_report_aliens_present")
            : report.IsCountEstimated ? LanguageContext.GetText("scout_report_estimated_troops_present")
            : LanguageContext.GetText("scout_report_troops_present");
        // Power is worked out from listed units, or when nobody is there. If the report counts 500
        // troops but lists none, null is passed and the panel says that the power is unknown.
        troopsPanel.ShowTroops(
            Fact(label, count < 1 ? LanguageContext.GetText("scout_report_troops_present_none") : TextUtils.DisplayShortenedValue(count)),
            report.targetUnits.Count > 0 || count < 1 ? report.targetUnits.GetCurrentPower() : null);
        // An empty name becomes null, which hides the hero. The report holds experience and not a
        // level, so the level is calculated, or stays null when the experience is missing.
        troopsPanel.ShowHero(
            string.IsNullOrEmpty(report.heroName) ? null : report.heroName, report.heroIcon,
            report.heroXp is { } xp ? SharedHeroUtils.CalculateLevel(xp) : null);
        // Splits the units into the owner's and those of helpers. For owner 7 with units of 7, 7
        // and 9, two are own and one is assisting; with owner 0 all count as own. A lookup gives
        // an empty sequence for a missing key, so either side may be absent.
        ILookup<bool, Unit> isOwn = report.targetUnits.ToLookup(unit => report.targetOwnerUid == 0 || unit.Owner == report.targetOwnerUid);
        // Listed units go before classes. Classes name no owner, so helpers cannot be told apart
        // in them.
        troopsPanel.ShowUnits(report.targetUnits.Count > 0 ? Lines(isOwn[true]) : Lines(report.targetUnitTypes));
        troopsPanel.ShowAssistingUnits(isOwn[false]);
        troopsPanel.ShowStats(report.stats);
    }

    private void OnPlayerClick() => PlayerProfileCompact.Open(scouted.targetOwnerUid, scouted.targetOwnerName);

    private void OnGoToClick() => ActivityQueue.CloseAnd(() => MapJump.To(scouted.destinationX, scouted.destinationY));

    private void OnAttackClick() => Surroundings.Attack(scouted.destinationX, scouted.destinationY, scouted.targetOwnerUid);

    private void OpenInfoPanel() =>
        ExtendedInfoPanel.Open(() => ResearchLevelGrids.Of(EnumUtils.GetResearchSubtype(ResearchType.offensive_scouting)!));
}
