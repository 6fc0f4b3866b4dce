namespace Solvane.Widgets;

/// <summary>What the lists of timers have in common.</summary>
public static class TimerLists
{
    /// <summary>The player's timers that are worth showing.</summary>
    public static List<GameTimer> GetRunning() =>
    [
        .. (TimerManager.Instance()?.GetTimers() ?? []).OfType<GameTimer>()
            .Where(timer => !timer.IsCompleted() && timer.GetTimerType() != TimerType.Other)
            .OrderBy(timer => timer.GetCompletionTime()),
    ];

    /// <summary>Calls back whenever timers come or go while the component is shown, and when it appears.</summary>
    public static void Follow(Component list, Action rebuild)
    {
        TimerManager? followed = null;
        EventHandler<TimerEventArgs> handler = (_, _) => rebuild();
        list.WhileEnabled(
            () =>
            {
                followed = TimerManager.Instance();
                followed?.TimerEvent += handler;
                rebuild();
            },
            () => followed?.TimerEvent -= handler);
        list.WhenLanguageChanges(rebuild);
        // Troops that join others in treatment have no timer of their own.
        list.Listen(hub => hub.UnitProductionEvent, (_, args) =>
        {
            if (args.eventType == ProductionEventType.UnitQueued)
                rebuild();
        });
    }

    /// <summary>Whether the rest of the work costs nothing.</summary>
    public static bool CanFinishNow(GameTimer timer) =>
        timer.IsBoostingAllowed()
        && GameTimerUtils.GetBoostable(timer)?.GetBoostType() is not (null or BoostType.ProductionQueue or BoostType.Mission)
        && Player.GetCurrentPlayer()?.CheckInstantFinish(timer.GetTimeRemaining()) == true;

    /// <summary>Whether the alliance has not been asked yet.</summary>
    public static bool CanAskForHelp(GameTimer timer) => timer.IsAllianceHelpAllowed() && Player.GetCurrentPlayer()?.HasAlliance() == true;
}
