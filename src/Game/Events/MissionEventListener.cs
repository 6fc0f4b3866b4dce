/*
 * Turns progress events of objectives, missions, daily tasks and the alliance into toasts and into
 * calls to MissionUtils. Start registers the handlers and a countdown that runs ClaimLeft shortly
 * before the day ends. Toasts about gains are passed to WhenAgreed on the event's arguments, so
 * they appear on the server's consent and not when the player taps. The handlers are static and
 * keep nothing between events; the countdown is the only state.
 */
namespace Solvane.Game.Events;

/// <summary>Tells what finished objectives, missions and daily tasks have brought, as soon as the server has agreed.</summary>
[LanguageKeys]
public sealed class MissionEventListener(Component owner) : SystemEventListener(owner)
{
    private const string Success = "success_text";
    private const string ClaimedObjectives = "claimed_objectives";

    /// <summary>One of the tasks asks for the day's reward, which is collected by itself a little earlier.</summary>
    private const long SecondsToSpare = 3;

    private Countdown? dayEnd;

    public override void Start()
    {
        // Has to exist before the two registrations below, because their callback AwaitLastCall
        // uses it without a null check.
        dayEnd = new Countdown(Owner, nameof(ClaimLeft));
        CoreGameSession.OnPlayerSceneInit(_ => AwaitLastCall());
        Owner.WhenDayBegins(AwaitLastCall);
        Listen(hub => hub.ObjectiveEvent, OnObjectiveEvent);
        Listen(hub => hub.ObjectiveMultipleClaimEvent, OnMultipleClaim);
        Listen(hub => hub.MissionEvent, OnMissionEvent);
        Listen(hub => hub.TrialEvent, OnTrialEvent);
        Listen(hub => hub.AllianceEvent, OnAllianceEvent);
    }

    private void AwaitLastCall() => DailyGreeting.AwaitLastCall(dayEnd!, ClaimLeft, SecondsToSpare);

    /// <summary>
    /// Midnight begins anew what is claimed by then, and the first task in any case. That one asks for the others, so it comes last.
    /// </summary>
    private static void ClaimLeft()
    {
        // Going backwards puts the first task last: with tasks A, B, C the claims go out as C, B,
        // A. Without a player the loop has nothing to do, but the special daily rewards below are
        // still asked for.
        foreach (Trial trial in Player.GetCurrentPlayer()?.GetDailyTrials().AsEnumerable().Reverse() ?? [])
        {
            // Tasks that are unfinished or already claimed are passed over, so a second run on the
            // same day sends only what is still open.
            if (trial is { Claimed: false, IsComplete: true })
                new ClaimDailyTrialTask(trial.subtype, doubleReward: false).Execute();
        }

        SpecialDailyRewardsPanel.ClaimBeforeEnd();
    }

    private static void OnObjectiveEvent(object? sender, ObjectiveEventArgs? args)
    {
        if (args is not { EventType: ObjectiveEventType.Collect, Objective: { } objective, Reward: { } reward }
            || UIController.IsTutorialInProgress())
            return;
        // Read now and not inside the callback, which runs later, when the objective may stand at
        // another level.
        int level = objective.Level;
        args.WhenAgreed(() => ObjectiveRewardCollectedToastPanel.ShowNewest(objective, level, reward));
    }

    private static void OnMultipleClaim(object? sender, MultipleObjectiveClaimEventArgs args)
    {
        if (!UIController.IsTutorialInProgress())
            args.WhenAgreed(() => TellClaims(args.Reward));
    }

    private static void TellClaims(Reward? sum)
    {
        // A missing reward, or one that yields no lines to show, still gets a plain success toast,
        // so the claim never goes unanswered.
        if (sum is { } reward && RewardLines.Of(reward).Count > 0)
            ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(reward, ClaimedObjectives));
        else
            GenericToastPanel.Answer(ToastStyle.Success, Success, ClaimedObjectives);
    }

    private static void OnMissionEvent(object? sender, MissionEventArgs? args)
    {
        // Null arguments, or an event without a mission, match no case and are ignored.
        switch (args)
        {
            case { EventType: MissionEventType.Start, Mission: { } mission }:
                MissionUtils.OnMissionStart(mission);
                break;
            case { EventType: MissionEventType.TakenBack, Mission: { } mission }:
                MissionUtils.CancelMissionLocalNotification(mission);
                break;
            case { EventType: MissionEventType.Boost, Mission: { } mission }:
                MissionUtils.OnMissionBoost(mission);
                break;
            case { EventType: MissionEventType.Collect or MissionEventType.InstantComplete, Mission: { } mission }:
                // A mission collected or completed while still in progress has a local
                // notification pending, which would otherwise announce its end later. The
                // cancelling happens at once, while only the toast waits for the server.
                if (mission.IsInProgress())
                    MissionUtils.CancelMissionLocalNotification(mission);
                args.WhenAgreed(() => ToastAreaPanel.Show<MissionRewardCollectedToastPanel>(toast => toast.Init(mission)));
                break;
        }
    }

    private static void OnTrialEvent(object? sender, TrialEventArgs? args)
    {
        // A claim with 0 payments shows no toast.
        if (args is { eventType: TrialEventType.Claimed, trial: { } trial, Payments: > 0 and var payments })
            args.WhenAgreed(() => ToastAreaPanel.Show<RoutineRewardCollectedToastPanel>(toast => toast.Init(trial, payments)));
    }

    private static void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        // Covers the ways into and out of an alliance; without a current player there is nothing
        // to update.
        if (args.EventType is AllianceEventType.Join or AllianceEventType.Create or AllianceEventType.Leave or AllianceEventType.Kicked
            && Player.GetCurrentPlayer() is { } player)
            MissionUtils.OnAllianceChange(player);
    }
}
