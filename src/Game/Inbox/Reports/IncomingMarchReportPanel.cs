/*
 * Shows a march that is coming in and tells more of it the higher the radar level is. Init settles
 * on one level and lets everything depend on it: above 0 ShowSender fills in the sender and the
 * arrival, and from GuessesTroops on ShowTroops fills the troop panel, where further thresholds
 * open the kinds, the power, the hero and the bonuses. ShowSender leaves the sender and the
 * arrival text in fields, which the click handler and the text of the countdown read later.
 */
using static Solvane.Game.Inbox.ScoutingReportTroopsPanel;
using static Solvane.GameModel.Rules.RadarLevels;

namespace Solvane.Game.Inbox;

/// <summary>What the radar knows of a march on its way to the player. Each of its levels tells more.</summary>
[LanguageKeys]
public sealed class IncomingMarchReportPanel : WindowPanel
{
    private const string RadarLevel = "radar_radar_level";

    [Wired] private Label marchIncomingLabel = null!;
    [Wired] private Label radarLevelText = null!;
    [Wired] private Label coordinates = null!;
    [Wired] private Image marchIntentIcon = null!;
    [Wired] private Label marchIntentLabel = null!;
    [Wired] private UIRect noInformationPanel = null!;
    [Wired] private UIRect attackerPanel = null!;
    [Wired] private Label attackerName = null!;
    [Wired] private Label arrivalTime = null!;
    [Wired] private Image dropshipSprite = null!;
    [Wired] private ScoutingReportTroopsPanel troopPanel = null!;

    private readonly Countdown countdown;
    private string? arrival;
    private (long Uid, string? Name) sender;

    public IncomingMarchReportPanel() => countdown = new Countdown(this) { Format = TellArrival };

    public override bool BlockInput => true;

    private static Structure? Uplink => Player.GetCurrentHome().GetStructureByBuildingType(StructureType.SatelliteUplink);

    public void Init(IncomingMarchMarchNotification march)
    {
        // An attack aimed at this player is hostile even when it carries an ally's tag; the tag
        // decides only for other marches.
        bool isAttackOnUs = Player.IsCurrentPlayer(march.targetPlayerUid) && IncomingMarchTexts.IsAttack(march.intent);
        bool isFriendly = !isAttackOnUs && InboxTexts.IsAllyMarch(march.allianceTag);
        marchIncomingLabel.Text = isFriendly
            ? LanguageContext.GetText("friendly_deployment_incoming")
            : LanguageContext.GetText("hostile_deployment_incoming");
        marchIncomingLabel.Colour = isFriendly ? TextUtils.friendlyColor : TextUtils.enemyColor;
        coordinates.Text =
            $"{TextUtils.MarchTile(march.startX, march.startY)} › {TextUtils.MarchTile(march.destinationX, march.destinationY)}";
        SpriteResourceUtils.SetMarchIntentSprite(march.intent, marchIntentIcon);
        marchIntentLabel.Text = MarchResources.GetOperationText(march.intent) ?? "";

        // A missing uplink makes the comparison false, just as level 0 does, so the level is then
        // 0 whatever the march says. Otherwise the level is the one stored with the march, not the
        // present level of the building.
        int level = Uplink?.Level > 0 ? march.radarLevel : 0;
        radarLevelText.Text = TextUtils.Named(LanguageContext.GetText(RadarLevel), TextUtils.Highlight($"{level}"));
        noInformationPanel.Object.SetActive(level == 0);
        attackerPanel.Object.SetActive(level > 0);
        // A march of a kind that brings no troops keeps this panel hidden at every level, although
        // ShowTroops still fills it.
        troopPanel.Object.SetActive(level >= GuessesTroops && IncomingMarchTexts.BringsTroops(march.intent));
        if (level > 0)
            ShowSender(march, isFriendly);
        if (level >= GuessesTroops)
            ShowTroops(march, level);
    }

    private void OnSenderClick() => PlayerProfileCompact.Open(sender.Uid, sender.Name);

    private void ShowSender(IncomingMarchMarchNotification march, bool isFriendly)
    {
        sender = (march.ownerUid, march.ownerName);
        attackerName.Text = InboxTexts.NameAndTag(march.ownerName, march.allianceTag, isFriendly).Text;
        // Set before the countdown is started, because TellArrival puts this text behind the time
        // that is left, or shows it alone when none is left.
        arrival = march.ArrivalTime is { } known
            ? TimeUtils.LongDateTimeDisplay(known, Player.GetCurrentPlayer()?.Language)
            : LanguageContext.GetText("unknown_text");
        // The arrival is read through a function, with 0 standing in for an unknown one.
        countdown.Until(() => march.ArrivalTime ?? 0, arrivalTime);
        MarchCarrier? carrier = march.incomingMarchCarriers.FirstOrDefault();
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(carrier?.level ?? 0, carrier?.subtype ?? ""), dropshipSprite);
    }

    /// <summary>Whoever defends themselves has to know how many seconds are left for it.</summary>
    private string TellArrival(long left) => Fact(
        LanguageContext.GetText("arrival_time_text"), left > 0 ? $"{TimeUtils.GetTimeDurationText(left)} ({arrival})" : arrival);

    private void ShowTroops(IncomingMarchMarchNotification march, int level)
    {
        // Gives single kinds from SeesTroops on, only classes from SeesTypes on, and nothing below
        // that, which hides the list. The lines are copied into an array because they are gone
        // through twice, for the sum and for the rows.
        ReportedTroops[] lines = [.. level >= SeesTroops ? Lines(march.units) : level >= SeesTypes ? Lines(march.unitTypes) : []];
        // Where lines are known their sum is the count, so heading and list agree. Below that it
        // is the estimate at exactly GuessesTroops and the true total above it; a missing number
        // becomes 0.
        long count = level >= SeesTypes
            ? lines.Sum(one => one.Count)
            : (level == GuessesTroops ? march.estimateTotalUnits : march.totalUnits) ?? 0;
        string label = level == GuessesTroops
            ? LanguageContext.GetText("estimated_troops_present_text")
            : LanguageContext.GetText("troops_present_text");
        troopPanel.ShowTroops(Fact(label, SharedCostUtils.LargeValueFormat(count)), level >= SeesPower ? march.totalPower : null);
        // The explicit flag wins when it is set; only when it is null does the presence of hero
        // data decide.
        bool hasHero = level >= SeesHero && (march.heroPresent ?? march.hero != null);
        // A hero who is there but has no known name is passed as an empty text, since null would
        // hide the hero panel. Below KnowsHero the level is held back and appears as a question
        // mark.
        troopPanel.ShowHero(hasHero ? march.hero?.name ?? "" : null, march.heroIcon, level >= KnowsHero ? march.hero?.level : null);
        troopPanel.ShowUnits(lines);
        troopPanel.ShowAssistingUnits([]);
        troopPanel.ShowStats(level >= SeesTroops ? march.stats : []);
    }

    private void OnExtendedInfoClick() =>
        ExtendedInfoPanel.Open(() => StructureLevelGrids.Of(StructureTypeConverter.Get(StructureType.SatelliteUplink), Uplink?.Level ?? 0));
}
