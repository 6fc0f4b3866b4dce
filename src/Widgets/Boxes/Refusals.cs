namespace Solvane.Widgets;

/// <summary>
/// Tells players what they asked for and did not get: on the frame of the window, or of the one they see now, else in a message box.
/// <code>
/// if (this.Try(new ProduceUnitTask(structure, unit, 20, instant)))
///     ActivityManager.Back();
/// </code>
/// </summary>
[LanguageKeys]
public static class Refusals
{
    private const string AnyOrder = "order_refused";
    private const string Advice = "order_refused_advice";
    private const string OtherWasFaster = "order_refused_rival";
    private const string Patience = "order_must_wait";
    private const string OtherPrice = "order_refused_price";
    private const string HeroIsCaptured = "invader_hero_captured";
    private const string EnoughHelp = "order_refused_help";

    /// <summary>What did not happen. A task without a line here takes that of its base, or speaks of an order.</summary>
    private static readonly TextKeys<Type> outcomes = new()
    {
        { typeof(BuildStructureTask), "build_refused" },
        { typeof(UpgradeStructureTask), "build_refused" },
        { typeof(UpgradeAllyStructureTask), "build_refused" },
        { typeof(UpgradeResearchTask), "research_refused" },
        { typeof(ProduceUnitTask), "units_refused" },
        { typeof(HealUnitTask), "healing_refused" },
        { typeof(BuyItemTask), "purchase_refused" },
        { typeof(UseItemTask), "item_use_refused" },
        { typeof(ObjectiveCollectTask), "claim_refused" },
        { typeof(ObjectiveCollectMultipleTask), "claim_refused" },
        { typeof(MissionCollectTask), "claim_refused" },
        { typeof(ClaimDailyTrialTask), "claim_refused" },
        { typeof(CollectDailyRewardTask), "claim_refused" },
        { typeof(CollectPeriodicRewardTask), "claim_refused" },
        { typeof(ClaimNewsRewardTask), "claim_refused" },
        { typeof(MarchTask), "march_refused" },
        { typeof(RecallMarchTask), "recall_refused" },
        { typeof(CarrierUpgradeTask), "dropship_refused" },
        { typeof(CarrierChangeTask), "dropship_refused" },
        { typeof(EquipItemTask), "gear_refused" },
        { typeof(UnequipItemTask), "gear_refused" },
        { typeof(ItemUpgradeTask), "gear_refused" },
        { typeof(EquippedItemUpgradeTask), "gear_refused" },
        { typeof(DismantleItemTask), "gear_refused" },
        { typeof(DismantleEquippedItemTask), "gear_refused" },
    };

    /// <summary>What costs goods, which a raid may just have taken.</summary>
    private static readonly HashSet<string> paid =
        ["build_refused", "research_refused", "units_refused", "healing_refused", "purchase_refused", "dropship_refused"];

    /// <summary>These have words of their own for a refusal, or nothing that the player has to know.</summary>
    private static readonly HashSet<(Type Task, Error Error)> toldByTask =
    [
        (typeof(RequestHelpTask), Error.SecurityLimit),
        (typeof(ShelterUnitTask), Error.Sync),
        (typeof(UnshelterUnitTask), Error.Sync),
        (typeof(RecallMarchTask), Error.Sync),
        (typeof(HeroReleaseTask), Error.LookupNotFound),
        (typeof(HeroExecuteTask), Error.LookupNotFound),
        (typeof(UseBoostItemTask), Error.Sync),
        // Somebody else has done the same in that moment, of which the player reads anyway.
        (typeof(AllianceLeaveTask), Error.AllianceRequired),
        (typeof(AllianceWithdrawTask), Error.Sync),
        (typeof(AllianceInviteTask), Error.TargetIsAlly),
        (typeof(RecallStationedUnitsTask), Error.LookupNotFound),
        (typeof(DismissStationedUnitsTask), Error.Sync),
    ];

    /// <summary>These tell whatever the server has against them.</summary>
    private static readonly HashSet<Type> tellingTasks = [typeof(AllianceJoinTask), typeof(AllianceHelpItemTask)];

    private static NotificationBox? lastBox;
    private static (string Outcome, string Reason) lastText;

    /// <summary>
    /// Runs a task. A refusal is told, whether it comes at once or with the server's answer; the task alone takes back what it can.
    /// </summary>
    /// <param name="owner">The window, or anything in it.</param>
    /// <param name="task">What the player wants.</param>
    /// <param name="explain">Tells in its own way why the task did not even start; false when it has nothing to say.</param>
    /// <returns>Whether the task has started.</returns>
    public static bool Try(this Component owner, BaseTask task, Func<bool>? explain = null)
    {
        FrameNotes? place = FrameNotes.Of(owner);
        task.RequestFailedEvent.Add((sender, _) => Tell(place, task, sender as NetCommandRequest));
        if (task.ExecuteOnce())
            return true;
        if (explain?.Invoke() != true)
            TellUnstarted(place, task);
        return false;
    }

    /// <summary>Tells that a task of something in a window did not even start.</summary>
    public static void TellUnstarted(Component owner, BaseTask task) => TellUnstarted(FrameNotes.Of(owner), task);

    /// <summary>Tells why a task of something in a window was refused.</summary>
    public static void Tell(Component owner, BaseTask task, Error error) => Tell(FrameNotes.Of(owner), task, error);

    /// <summary>Tells why a task was refused whose window the player has left, in whatever they see now.</summary>
    public static void TellAnywhere(BaseTask task, NetCommandRequest? request) => Tell(place: null, task, request);

    private static void TellUnstarted(FrameNotes? place, BaseTask task) =>
        Tell(place, task, GameClient.GetManager()?.GetNetworkHandler()?.CommandHandler.IsEnabled() == true
            ? Error.None
            : Error.NetworkError);

    private static void Tell(FrameNotes? place, BaseTask task, NetCommandRequest? request)
    {
        // After a desync the game says itself why it loads anew.
        if (request is { IsDesynced: false } && !tellingTasks.Contains(task.GetType()))
            Tell(place, task, request.Error);
    }

    private static void Tell(FrameNotes? place, BaseTask task, Error error)
    {
        if (toldByTask.Contains((task.GetType(), error)))
            return;
        string key = FindOutcome(task.GetType());
        string outcome = LanguageContext.GetText(key);
        string reason = GetReason(task, error) ?? LanguageContext.GetText(
            task.MustWait ? Patience
            : NeedsHero(task) && Player.GetCurrentPlayer()?.GetHeroCapturedByEnemy() != null ? HeroIsCaptured
            : error != Error.None && IsSharedWork(task) ? OtherWasFaster
            : error == Error.Sync && paid.Contains(key) ? OtherPrice
            : Advice);
        if (place?.Show(outcome, reason) == true || FrameNotes.OfOpenWindow?.Show(outcome, reason) == true
            || (!lastBox.IsGone() && lastText == (outcome, reason)))
            return;
        // One touch can run several tasks, which are mostly refused for the same reason.
        lastText = (outcome, reason);
        lastBox = NotificationBox.Show(outcome, reason, NotificationBoxStyle.Error);
    }

    /// <summary>What the error itself says, but for help: it may be of no use to try again later.</summary>
    private static string? GetReason(BaseTask task, Error error) =>
        error == Error.AllianceJoinFloodLimit && task is (RequestHelpTask or AllianceBaseHelpTask)
            ? LanguageContext.GetText(EnoughHelp)
            : ErrorDescriptions.Instance.Get(error);

    private static bool NeedsHero(BaseTask task) => task is UseHeroGoodsTask or HeroItemUseTask or UseHeroChangeIconItemTask
        or UseHeroRenameItemTask or HeroSkillLevelUpTask or EquipItemTask or UnequipItemTask or DismantleEquippedItemTask
        or EquippedItemUpgradeTask;

    /// <summary>Any ally with the right to it may do the same in that moment.</summary>
    private static bool IsSharedWork(BaseTask task) =>
        task is AllianceEditMemberTask or AllianceTitleTask or AllianceBaseHelpTask or LaunchNukeTask or UpgradeAllyStructureTask;

    private static string FindOutcome(Type? task)
    {
        for (; task != null; task = task.BaseType)
        {
            if (outcomes.Key(task) is { } key)
                return key;
        }

        return AnyOrder;
    }
}
