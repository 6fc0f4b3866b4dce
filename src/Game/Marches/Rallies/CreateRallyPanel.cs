/*
 * Lets the player start a rally: it shows the target, march duration, troop limit, cost and
 * gathering durations, then sends a CreateRallyTask. A target arrives through Init as ready data,
 * or through SetTarget as a map place that Find resolves again on each ShowTarget; both ways end
 * in Show, which stores goal and redraws. SetupButtons asks FindObstacle whether the controls may
 * be used, and runs again when money, alliance or rallies change. A click passes through
 * CreateRallyOnClick to Create, which ends in OfferToJoin or OnFailure.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Calls the alliance to a joint attack: against whom, and how long everyone has to come.</summary>
[LanguageKeys]
public sealed class CreateRallyPanel : WindowPanel, IWorldTargetPanel
{
    private const string Title = "create_rally_text";
    private const string StartTime = "rally_start_time_text";
    private const string TroopLimit = "rally_troop_limit_text";
    private const string TargetStays = "rally_target_stays";
    private const string AllianceRallies = "alliance_rallies_text";
    private const string AddTroops = "rally_add_troops_message";
    private const string AllianceError = "error_generic_require_alliance_message";
    private const string Requires = "structure_panel_requires";
    private const string PermissionsError = "rally_permissions_error";
    private const string LimitError = "rally_limit_error";
    private const string AlreadyActiveError = "rally_already_active_error";
    private const string CostError = "error_not_enough_currency_named_text";
    private const string PvpDisabledTitle = "pvp_disabled_header";
    private const string PvpDisabledError = "pvp_disabled_error";

    [Wired] private MarchConfirmHeaderPanel headerPanel = null!;
    [Wired] private Label deploymentTime = null!;
    [Wired] private Label rallyTroopLimit = null!;
    [Wired] private Label allianceRallyLimit = null!;
    [Wired] private Label cityNote = null!;
    [Wired] private Label stayNote = null!;
    [Wired] private Label creationCost = null!;
    [Wired] private Image costIcon = null!;
    [Wired] private Button createButton = null!;
    [Wired] private Image deploySpinner = null!;
    [Wired] private List<Button> radioButtons = [];
    [Wired] private List<Image> radioImages = [];
    [Wired] private List<Label> durationLabels = [];
    [Wired] private Sprite activeRadioSprite = null!;
    [Wired] private Sprite inactiveRadioSprite = null!;

    private readonly RequestButton request;
    private readonly Countdown stay;

    /// <summary>What the player has chosen on the map, where others may stand by now.</summary>
    private WorldTarget? chosen;
    /// <summary>
    /// The target last shown, and the one Create sends. It outlives an empty tile, because
    /// ShowTarget falls back to it when Find returns null.
    /// </summary>
    private Goal? goal;
    /// <summary>
    /// Index into the radio lists, which Create also casts to BriefingDuration, so the order of the
    /// wired buttons has to match that enum.
    /// </summary>
    private int activeRadioButton;

    public CreateRallyPanel()
    {
        request = new RequestButton(this);
        stay = new Countdown(this) { Format = left => GetText(TargetStays, TimeUtils.GetTimeDurationText(left)) };
        this.CloseWithoutAlliance();
        this.WhenMoneyChanges(SetupButtons);
        // The home may fall, and the way is another one from where it stands then.
        this.Follow(hub => hub.CityEvent, ShowTarget);
        this.WhenBonusesChange(ShowTarget);
        // Others call rallies, too, and with another rank the player may do so, or no more.
        this.Follow(hub => hub.RallyEvent, ShowAllianceRallies);
        this.Follow(hub => hub.AllianceEvent, ShowAllianceRallies);
        // Only the name is compared, so a new occupant with another name triggers a redraw, while
        // a change that keeps the name does not.
        this.FollowTarget(() => chosen is { Grid: not null } && Find(chosen)?.Name != goal?.Name, ShowTarget);
    }

    /// <param name="tile">Where the target is.</param>
    /// <param name="target">A march, a city or a location.</param>
    /// <param name="name">The player's, or the location's subtype.</param>
    /// <param name="playerIcon">The player's.</param>
    public void Init(RealmVector tile, GameData target, string? name, int playerIcon) => Show(new Goal(tile, target, name, playerIcon));

    /// <summary>
    /// Only the place is kept here. Who stands on it is looked up by Find, so later calls of
    /// ShowTarget can give another goal for the same place.
    /// </summary>
    void IWorldTargetPanel.SetTarget(WorldTarget target)
    {
        chosen = target;
        ShowTarget();
    }

    /// <summary>
    /// Redraws all the images instead of just the two that change, so Show can call it with the
    /// current index to restore the sprites.
    /// </summary>
    public void SetActiveRadioButton(int index)
    {
        activeRadioButton = index;
        for (int i = 0; i < radioImages.Count; i++)
            radioImages[i].Sprite = i == index ? activeRadioSprite : inactiveRadioSprite;
    }

    /// <summary>
    /// Checks run from the general to the personal, and the first that fails is the one the player
    /// is told about. Create is reached directly, or through the shield question once the player
    /// agrees.
    /// </summary>
    public void CreateRallyOnClick()
    {
        if (request.IsPending || Player.GetCurrentPlayer() is not { } player)
            return;
        // Blocks while the timestamp lies ahead of server time: 1000 against 900 refuses, 1000
        // against 1000 goes on. With no session the comparison is false, and the checks below
        // decide.
        if (CoreGameSession.Current?.GetPvpDisabledTimestamp() > TimerManager.GetServerTimeSeconds())
        {
            Notices.Show(NotificationBoxStyle.Error, PvpDisabledTitle, PvpDisabledError);
            return;
        }

        // A count equal to the limit already refuses: with a limit of 3, three cached rallies are
        // enough. FindObstacle does not look at this count, so the button can be active at the
        // limit and the click gives the reason.
        int limit = SharedRallyUtils.GetRallyLimit(player);
        if (!RallyUtils.HasAlliancePermission())
            Notices.Show(NotificationBoxStyle.Error, Title, PermissionsError);
        else if (SharedRallyUtils.GetRallyCountCached() >= limit)
            Notices.Show(NotificationBoxStyle.Error, Title, LimitError, limit);
        else if (player.HasRallyInProgress())
            Notices.Show(NotificationBoxStyle.Error, Title, AlreadyActiveError);
        else if (player.GetHome()?.HasShield() == true)
            Notices.Ask("shield_notification_title", "shield_notification_message", () => Create(player));
        else
            Create(player);
    }

    public void OnButtonCloseClick() => ActivityManager.Close(true);

    /// <summary>Who stands there now; null for nobody.</summary>
    private static Goal? Find(WorldTarget place) =>
        place.March is { } march ? new Goal(place.Position, march, march.owner?.Name, march.owner?.PlayerIcon ?? 0)
        : place.City is { } present ? new Goal(place.Position, present.city, present.player.Name, present.player.PlayerIcon)
        : WorldActionRules.FindEnemyAtWork(place) is { } busy ? Find(place with { March = busy.March })
        : place.Location is { } location ? new Goal(place.Position, location, location.subtype, 0)
        : null;

    /// <summary>
    /// Without a chosen place this redraws the goal given to Init. With one, the present occupant
    /// wins, and the old goal stays when nobody is found. Before either is set it does nothing.
    /// </summary>
    private void ShowTarget()
    {
        Goal? present = chosen == null ? goal : Find(chosen) ?? goal;
        if (present != null)
            Show(present);
    }

    private void Show(Goal present)
    {
        // Stored before the player check, so the target is known to a later ShowTarget even if
        // nothing can be drawn now.
        goal = present;
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // This march serves only the display: the header and the duration are read from it. Create
        // builds its RallyTarget from goal instead.
        March preview = March.Create(player.GetHome(), player, present.Tile.x, present.Tile.y, MarchIntent.Rally);
        // For a location Goal.Name holds the subtype, not a player's name, so it goes into another
        // field and the icon is left out.
        if (present.Target.type == "location")
            preview.DestinationSubtype = present.Name;
        else
            (preview.DestinationName, preview.DestinationPlayerIcon) = (present.Name, present.PlayerIcon);
        headerPanel.Populate(preview, present.Target as IRealmLocation);
        cityNote.Object.SetActive(present.Target is City city && !city.IsOutpost());
        ShowStay(present.Target as March);
        string time = TimeUtils.GetTimeDurationText(preview.GetStageTimeDuration());
        deploymentTime.Text = GetText(StartTime, TextUtils.Highlight(time));
        ShowLimit();
        creationCost.Text = SharedCostUtils.LargeValueFormat(SharedRallyUtils.GetRallyStartCost());
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteName(SharedRallyUtils.GetRallyStartCostCurrencySubtype()), costIcon);
        ShowDurations();
        // Selects the same index again, so a redraw caused by an event does not lose the duration
        // the player has picked.
        SetActiveRadioButton(activeRadioButton);
        // Also ends in SetupButtons, which is why Show does not set the button state itself.
        ShowAllianceRallies();
    }

    /// <summary>Tells how long gatherers are still there: a rally may gather for longer.</summary>
    private void ShowStay(March? busy)
    {
        // True only for a march that is gathering at this moment. The pattern fails on null, so
        // busy! below is sound, and other targets stop a countdown left from an earlier one.
        bool isLeaving = busy is { Stage: MarchStage.Interacting, Intent: MarchIntent.Gather };
        stayNote.Object.SetActive(isLeaving);
        if (isLeaving)
            stay.Start(busy!.GetStageTimeRemaining, stayNote);
        else
            stay.Stop();
    }

    /// <summary>
    /// The capacity is cut to a whole number, and counts as 0 when there is no current player.
    /// </summary>
    private void ShowLimit() => rallyTroopLimit.Text = GetText(
        TroopLimit, SharedCostUtils.LargeValueFormat((int)(Player.GetCurrentPlayer()?.GetStatValue("rally_capacity") ?? 0)));

    /// <summary>Why the player cannot lead a rally now; null when they can.</summary>
    private static string? FindObstacle() =>
        Player.GetCurrentPlayer()?.HasAlliance() != true ? GetText(AllianceError)
        : Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(StructureType.SituationRoom) is not { Level: > 0 }
            ? GetText(Requires) + LanguageContextHelper.GetStructureNameFromMold(StructureType.SituationRoom)
        : !RallyUtils.HasAlliancePermission() ? GetText(PermissionsError)
        : Player.GetCurrentPlayer()?.HasRallyInProgress() == true ? GetText(AlreadyActiveError)
        : !SharedRallyUtils.CanAffordRallyCost()
            ? GetText(CostError, LanguageContextHelper.GetCurrencyNameFromMold(SharedRallyUtils.GetRallyStartCostCurrencySubtype()))
        : null;

    /// <summary>
    /// Whole hours get the short form, the rest the general one: 7200 seconds give 2 with the hours
    /// suffix, while 5400 leave a remainder of 1800 and go to GetTimeDurationText.
    /// </summary>
    private static string GetDurationText(int seconds) =>
        seconds % CommonTimeUtils.SecondsPerHour == 0
            ? $"{seconds / CommonTimeUtils.SecondsPerHour}{GetText("hours_short")}"
            : TimeUtils.GetTimeDurationText(seconds);

    private void Create(Player player)
    {
        // This can run well after the click, once the shield question is answered, so the
        // structure is looked up here. Without it, or without a goal, nothing is sent.
        if (goal == null || player.GetHome()?.GetHighestLevelStructureByBuildingType(StructureType.SituationRoom) is not { } room)
            return;
        var target = new RallyTarget(goal.Tile.x, goal.Tile.y, goal.Target.type, goal.Name, goal.PlayerIcon);
        var task = new CreateRallyTask(room, room.rallyAssignedCarriers, target, (BriefingDuration)activeRadioButton);
        // When Ask returns false the controls are left as they are. Otherwise one of the two
        // callbacks takes over when the outcome is known.
        if (!request.Ask(task, createButton, deploySpinner.Object, () => OfferToJoin(player, room), OnFailure, Errors.None))
            return;
        // SetupButtons does not touch these controls while the request is pending, so events in
        // the meantime cannot enable them again.
        ButtonUtils.ChangeButtonType(ButtonType.Disabled, createButton);
        HandleRadioButtons(false);
    }

    private void OnFailure(Error error)
    {
        // Gives back the controls that Create disabled, unless FindObstacle now has a reason
        // against it. This depends on the request no longer being pending here.
        SetupButtons();
        WorldMapController.FetchAnew(Player.GetCurrentPlayer()!.GetRealmUid());
        // The player may have lost the right to call rallies, or an ally was faster.
        string reason = error == Error.SecurityLimit
            ? FindObstacle() ?? GetText(LimitError, SharedRallyUtils.GetRallyLimit(Player.GetCurrentPlayer()))
            : ErrorDescriptions.Instance.Explain(error);
        // For SecurityLimit the reason is worked out from the present state, and when no obstacle
        // is found the rally limit is named. Other errors are explained by their own text.
        NotificationBox.Show(GetText(Title), reason, NotificationBoxStyle.Error);
    }

    /// <summary>
    /// Runs after success. The windows are closed first, so that the new box is not closed along
    /// with them.
    /// </summary>
    private static void OfferToJoin(Player player, Structure room)
    {
        ActivityManager.CloseWindows(false);
        NotificationBox? box = NotificationBox.Show(
            GetText(Title), GetText(AddTroops), NotificationBoxStyle.Success, NotificationBoxDisplayType.PopupWindow,
            NotificationButtonStyle.DefaultButtonNo, NotificationButtonStyle.DefaultButtonYes);
        // The Rally is put together here from the leader and the structure, so this step need not
        // wait for the rally list.
        box.OnOk(
            () => ComponentPanelOpenRally.GoToAddTroopsPanel(new Rally(player.Name, player.PlayerIcon, player.GetRealmUid(), room, null)));
        // The offer ends when the player's own rally no longer gathers, as troops could not be
        // added by then.
        box.Until(() => !RallyUtils.IsOwnRallyGathering);
    }

    /// <summary>
    /// Without an alliance both numbers are 0. SetupButtons follows in either case, since the same
    /// events can change what the player is allowed to do.
    /// </summary>
    private void ShowAllianceRallies()
    {
        allianceRallyLimit.Text = Player.GetCurrentPlayer()?.HasAlliance() == true
            ? GetText(AllianceRallies, SharedRallyUtils.GetRallyCountCached(),
                (int)(MoldManager.Get()?.FindMold<StatMold>("alliance_rally_limit")?.value ?? 0))
            : GetText(AllianceRallies, 0, 0);
        SetupButtons();
    }

    private void SetupButtons()
    {
        // The colour is set before the pending check, so the price keeps following the player's
        // money while a request runs.
        creationCost.Colour = SharedRallyUtils.CanAffordRallyCost() ? Colour.White : TextUtils.problemColor;
        if (request.IsPending)
            return;
        string? obstacle = FindObstacle();
        ButtonUtils.ChangeButtonType(obstacle == null ? ButtonType.GreenActive : ButtonType.Disabled, createButton);
        // The same text that disables the button is attached to it as the reason; null goes with
        // an enabled button.
        OffNote.Set(createButton, obstacle);
        HandleRadioButtons(obstacle == null);
    }

    private void HandleRadioButtons(bool isEnabled)
    {
        Colour colour = isEnabled ? Colour.White : TextUtils.inactiveColor;
        radioButtons.ForEach(one => one.Interactable = isEnabled);
        radioImages.ForEach(image => image.Colour = colour);
        durationLabels.ForEach(label => label.Colour = colour);
    }

    /// <summary>
    /// Zip stops at the shorter list: with four labels and three durations the fourth label keeps
    /// its text. A null list changes none.
    /// </summary>
    private void ShowDurations()
    {
        foreach (var (label, seconds) in durationLabels.Zip(SharedRallyUtils.GetRallyDurations() ?? []))
            label.Text = GetDurationText(seconds);
    }

    /// <summary>Whom the rally is against, as <see cref="Init"/> is told.</summary>
    private sealed record Goal(RealmVector Tile, GameData Target, string? Name, int PlayerIcon);
}
