/*
 * Shows one rally that is still gathering and lets the player join it or, as its leader, cancel it
 * or send it off early. Init draws everything from the rally and the leader's situation room, and
 * has to run before the buttons are used. After that a countdown shows the waiting time, and
 * KeepUpToDate checks each second whether the target is lost. Joining opens the march window
 * through GoToAddTroopsPanel, while cancelling and deploying hand their tasks to the overview
 * panel.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>A rally that still gathers: who leads it, where it goes, how long it waits and how many take part.</summary>
[LanguageKeys]
public sealed class ComponentPanelOpenRally : AbstractComponentPanelRally
{
    private const string Join = "rally_join_rally";
    private const string Rallied = "rally_rallied";
    private const string Full = "rally_full";
    private const string WrongRegion = "rally_wrong_region";
    private const string CancelTitle = "rally_cancel_popup_title";
    private const string CancelMessage = "rally_cancel_popup_message";
    private const string CancelTooEarly = "rally_cancel_lost_target";
    private const string Target = "rally_activity_title_text";
    private const string DeployNowLevel = "rally_deploy_now_level";
    private const string NoTroops = "march_deploy_no_units_added";

    private const float YourRallyHeight = 264;
    private const float AllyRallyHeight = 176;

    [Wired] private LayoutElement layout = null!;
    [Wired] private Label rallyLeaderName = null!;
    [Wired] private Label targetName = null!;
    [Wired] private Label targetText = null!;
    [Wired] private Image targetTypeIcon = null!;
    [Wired] private Image targetTypeBackground = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private Slider briefingProgressBar = null!;
    [Wired] private Label troopsNumberLabel = null!;
    [Wired] private Label allianceMembersCountLabel = null!;
    [Wired] private Slider capacitySlider = null!;
    [Wired] private Button addTroopsButton = null!;
    [Wired] private Label addTroopsLabel = null!;
    [Wired] private Image addTroopsIcon = null!;
    [Wired] private UIRect leaderActions = null!;
    [Wired] private Button cancelRallyButton = null!;
    [Wired] private Button deployNowButton = null!;
    [Wired] private Label deployNowInfo = null!;

    /// <summary>
    /// RallyTargetLoss.None has no entry on purpose of the lookup: UpdateTarget shows targetLevel
    /// when no text is found.
    /// </summary>
    private static readonly TextKeys<RallyTargetLoss> losses = new()
    {
        { RallyTargetLoss.Gone, "rally_target_gone" },
        { RallyTargetLoss.Beaten, "rally_target_beaten" },
        { RallyTargetLoss.Befriended, "rally_target_ally" },
    };

    private readonly Countdown countdown;
    private Rally rally = null!;
    /// <summary>
    /// The ordinary text for the target, set by ShowTarget. It is kept so that UpdateTarget can
    /// choose between it and a loss every second without looking up the location again.
    /// </summary>
    private string targetLevel = "";
    private RalliesOverviewPanel overview = null!;

    public ComponentPanelOpenRally() => countdown = new Countdown(this, "RefreshRemainingDuration");

    /// <summary>Leads to the march with which the player takes part.</summary>
    public static void GoToAddTroopsPanel(Rally rally)
    {
        // The march goes to the leader's city, so without one there is nowhere to send troops.
        if (rally.GetSituationRoom()?.City is not { } city)
            return;
        // It may have been called off while the player was asked.
        if (!rally.IsInProgress())
        {
            Notices.Error(Error.NoRallyInProgress);
            return;
        }

        if (RallyUtils.HasAlreadySentJoinMarch(city.X, city.Y))
            LogUtils.LogWarning("Already sent join march to player.");
        // The destination is the city where the rally gathers, not the target of the rally. The
        // rally goes along so that the march is tied to it.
        var staging = new StagingMarch(rally.GetRealmUid(), new RealmVector(city.X, city.Y), MarchIntent.JoinRally, rally);
        staging.SetTarget(city);
        MarchUIUtils.OpenMarchUI(staging, animate: false);
    }

    public override Rally GetRally() => rally;

    public override void Init(Rally shown, RalliesOverviewPanel panel)
    {
        (rally, overview) = (shown, panel);
        Structure room = shown.GetSituationRoom()!;
        // The time left comes from the rally, but the full length for the bar comes from the
        // leader's room.
        countdown.Start(shown.GetTimeRemaining, () => room.RallyDuration, timerLabel, briefingProgressBar);
        (long count, long capacity) = (shown.GetUnitCount(), shown.GetRallyCapacity());
        troopsNumberLabel.Text = $"{SharedCostUtils.LargeValueFormat(count)}/{SharedCostUtils.LargeValueFormat(capacity)}";
        // 499 of 500 is highlighted as having room; 500 of 500 turns orange.
        troopsNumberLabel.Colour = count < capacity ? TextUtils.highlightedColor : TextUtils.orangeColor;
        capacitySlider.SetSilently(EngineUtils.UpdateProgressSlider(capacity, shown.GetRemainingRallyCapacity()));
        allianceMembersCountLabel.Text = SharedTextUtils.ToString(shown.GetContributorsCount());
        targetName.Text = TextUtils.AtMarchTile(MarchStageTexts.GetTarget(room), room.RallyTargetX, room.RallyTargetY);
        // This must come before UpdateTarget, which writes the targetLevel that is set here. In
        // the other order the row would show the text of the rally it held before.
        ShowTarget(room);
        RallyUtils.ScoutTarget(shown);
        UpdateTarget();

        bool isOwn = Player.IsCurrentPlayer(shown.GetOwnerUid());
        string leader = PlayerTexts.GetName(shown.GetOwnerName(), shown.GetOwnerUid());
        rallyLeaderName.Text = isOwn
            ? TextUtils.Highlight(leader)
            : TextUtils.ColorTag(leader, TextUtils.friendlyHex);
        // The leader's row is taller because it also holds the buttons to cancel and deploy.
        layout.MinHeight = layout.PreferredHeight = isOwn ? YourRallyHeight : AllyRallyHeight;
        leaderActions.Object.SetActive(isOwn);
        int goLevel = SharedRallyUtils.GetRallyGoLevel();
        // The first obstacle wins. If level 10 is needed, a room of level 8 shows the level text
        // even when no troops are there. At level 10 with 0 units it is the text about troops, and
        // with 1 unit there is no obstacle and the button turns green.
        string? obstacle = room.Level < goLevel ? GetText(DeployNowLevel, goLevel) : count < 1 ? GetText(NoTroops) : null;
        deployNowInfo.Object.SetActive(obstacle != null);
        deployNowInfo.Text = obstacle ?? "";
        ButtonUtils.ChangeButtonType(obstacle == null ? ButtonType.GreenActive : ButtonType.Disabled, deployNowButton);
        UpdateAddTroopsButton();
    }

    protected override void HandleEnabled()
    {
        // On the first enabling Init may not have run yet, and it sets the button itself. On later
        // ones the player may have joined in the meantime, so the button is checked again.
        if (rally != null)
            UpdateAddTroopsButton();
        this.EachSecond(nameof(KeepUpToDate), KeepUpToDate);
    }

    protected override void HandleDisabled() => Cancel(nameof(KeepUpToDate));

    /// <summary>
    /// Null if the room names no target or no mold is found; ShowTarget then leaves the pictures as
    /// they are.
    /// </summary>
    private static LocationMold? FindLocation(Structure room) =>
        room.RallyTargetName is { } subtype ? MoldManager.Get()?.FindMold<LocationMold>(subtype) : null;

    private void KeepUpToDate()
    {
        Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.KeepUpToDate();
        // The target can be lost while the row is on screen, so the text is chosen anew after the
        // cache had its turn.
        if (rally != null)
            UpdateTarget();
    }

    private void UpdateTarget() => targetText.Text = losses.Text(RallyUtils.FindTargetLoss(rally)) is { } loss
        ? TextUtils.ColorTag(loss, TextUtils.orangeHex)
        : targetLevel;

    private void ShowTarget(Structure room)
    {
        // The plain text is the default for marches and cities. ShowLocation replaces it with one
        // that includes the level, so this line must stay ahead of the switch.
        targetLevel = GetText(Target);
        (Sprite? background, Sprite? icon) = room.RallyTargetType switch
        {
            "march" => (null, Looks.iconDropship),
            "location" => FindLocation(room) is { } location ? ShowLocation(location) : default,
            _ => GetCityLook(room),
        };
        // Null means that the row keeps the picture it has. A march brings only an icon, and an
        // unknown location brings neither.
        if (background != null)
            targetTypeBackground.Sprite = background;
        // Nobody gathers against friends.
        targetTypeBackground.Material = room.RallyTargetType == "location" ? null : Looks.defenderHueShift;
        if (icon != null)
            targetTypeIcon.Sprite = icon;
    }

    /// <summary>
    /// Does two things for the switch in ShowTarget: it sets targetLevel as a side effect and
    /// returns the pictures.
    /// </summary>
    private (Sprite? Background, Sprite? Icon) ShowLocation(LocationMold location)
    {
        targetLevel = TextUtils.AtLevel(GetText(Target), location.level);
        return GetLook(location.subtype, location.level);
    }

    /// <summary>
    /// Aliens are the only kind whose look depends on the level. Kinds without a case give a pair
    /// of nulls, which ShowTarget takes as no change.
    /// </summary>
    internal static (Sprite? Background, Sprite? Icon) GetLook(string location, int level) =>
        EnumUtils.GetWorldLocationBaseType(location) switch
        {
            WorldLocationBaseType.Aliens => Looks.GetAlienLook(location, level),
            WorldLocationBaseType.BlackOpsSector => (Looks.iconBlackOpsBackground, Looks.iconBlackOps),
            WorldLocationBaseType.CrashedDropship or WorldLocationBaseType.CovertTestingStation =>
                (Looks.iconCrashedDropshipBackground, Looks.iconCrashedDropship),
            WorldLocationBaseType.HostileCrashSite => (Looks.iconCrashedDropshipBackground, Looks.iconCrashedDropshipHighCrop),
            WorldLocationBaseType.RaidMegaship => (Looks.iconHostileCrashSiteBackground, Looks.iconAlienMegaship),
            WorldLocationBaseType.RaidTitanicStrider => (Looks.iconHostileCrashSiteBackground, Looks.iconAlienStrider),
            WorldLocationBaseType.Scavengers => (Looks.iconScavengersBackground, Looks.iconScavengers),
            _ => default,
        };

    /// <summary>
    /// The city is looked up by its tile in the realm of the rally. If the realm controller, the
    /// grid data or the city is missing, the result is a pair of nulls and not an error.
    /// </summary>
    private (Sprite? Background, Sprite? Icon) GetCityLook(Structure room) =>
        RealmController.Get()?.GetRealmCache(rally.GetRealmUid(), autoRequestRealm: true)
            .GetGridDataFromTile(room.RallyTargetX, room.RallyTargetY)?.GetRealmCityAt(room.RallyTargetX, room.RallyTargetY) is { } target
            ? (Looks.GetCityBackground(target.city), Looks.GetCityIcon(target.city))
            : default;

    private void UpdateAddTroopsButton()
    {
        Player? player = Player.GetCurrentPlayer();
        bool hasJoined = RallyUtils.HasJoined(rally);
        // The order decides which reason is told: a player who has joined a rally that is now full
        // reads that they have joined, not that it is full. A full rally in another region is told
        // as full. Only a null refusal leaves the button active with the text for joining.
        string? refusal = hasJoined ? Rallied : rally.IsFull() ? Full : rally.GetRealmUid() != player?.GetRealmUid() ? WrongRegion : null;
        ButtonUtils.ChangeButtonType(refusal == null ? ButtonType.PrimaryActive : ButtonType.Disabled, addTroopsButton);
        addTroopsLabel.Text = GetText(refusal ?? Join);
        // The icon marks taking part, so it stays hidden for the other two refusals.
        addTroopsIcon.Object.SetActive(hasJoined);
    }

    private void OnLeaderClick() => PlayerProfileCompact.Open(rally.GetOwnerUid(), rally.GetOwnerName());

    private void OnJoinClick() => GoToAddTroopsPanel(rally);

    private void OnInfoClick() => ShowTroops();

    private void OnCancelClick()
    {
        // Fetched before the question is asked, so that text and task concern the same room even
        // if the answer comes late.
        Structure room = rally.GetSituationRoom()!;
        string message = GetText(CancelMessage, MarchStageTexts.GetTarget(room)) ?? "";
        // A rally that cannot leave ends by itself, and is paid back then.
        if (RallyUtils.FindTargetLoss(rally) != RallyTargetLoss.None)
            message += "\n\n" + TextUtils.ColorTag(GetText(CancelTooEarly), TextUtils.orangeHex);
        // The task runs only on a yes. The rally may leave or end while the question is open, so
        // the question holds only until the player's own rally no longer gathers.
        Notices.Ask(
            GetText(CancelTitle), message,
            NotificationButtonStyle.DefaultButtonNo, NotificationButtonStyle.DefaultButtonYes,
            () => overview.Command(new CancelRallyTask(room), cancelRallyButton, rally)).Until(() => !RallyUtils.IsOwnRallyGathering);
    }

    /// <summary>
    /// Init disables this button while the room's level is too low or no units have gathered.
    /// </summary>
    private void OnDeployNowClick() => overview.Command(new StartRallyTask(rally.GetSituationRoom()!), deployNowButton, rally);
}
