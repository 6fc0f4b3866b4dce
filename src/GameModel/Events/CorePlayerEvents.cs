using Solvane.GameModel.Tutorials;

namespace Solvane.GameModel.Events;

/// <summary>Subscribes to a hub, or unsubscribes from it, in one step.</summary>
public delegate void CorePlayerEventsSetup(CorePlayerEvents hub);

/// <summary>
/// Carries every change of the signed-in player from the code that makes it to the code that shows it. Handlers run on the main thread
/// in a later frame. One hub lives as long as its session; while there is no player, it is silent.
/// </summary>
public partial class CorePlayerEvents : IPlayerEvents
{
    /// <summary>The running session's hub.</summary>
    public static CorePlayerEvents? Get() => GameClient.Session?.GetPlayerEvents();

    public static void HandlePlayerEvents(CorePlayerEventsSetup? setup)
    {
        if (setup != null && Get() is { } hub)
            setup(hub);
    }

    /// <summary>Needs no player, because accounts are linked while the game still loads.</summary>
    public void InvokeAccountEvent(AccountEventArgs args)
    {
        if (GameClient.Session is { IsDisposed: false })
            Post(AccountEvent, args.currentPlayer, args);
    }

    public void InvokeMarchEvent(MarchEventArgs args)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        Post(MarchEvent, args.march, args);
        MarchDelegate.RaiseNow(args.march, args);
    }

    /// <summary>Runs the handlers at once. A step that one of them fails on is skipped, or the player would be stuck in it.</summary>
    public void InvokeTutorialDelegate(TutorialEventArgs args)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        try
        {
            TutorialEvent.RaiseNow(player, args);
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            SkipStep(player, args);
        }
    }

    /// <summary>Every queued event passes here.</summary>
    protected virtual void Post<T>(EventSlot<T> slot, object? sender, T args) => slot.Post(sender, args);

    private static void SkipStep(Player player, TutorialEventArgs args)
    {
        if (args is not TutorialChangeEventArgs { clientTutorial: { } tutorial } change || HasNoStep(change.changeEventType))
            return;
        if (player.Controller?.GetTutorialController()?.GetTutorialAction(tutorial.tutorialSubtype) is not TutorialAction action)
            return;
        LogUtils.LogWarning("Force Skip Triggered");
        action.ForceSkip();
    }

    private static bool HasNoStep(TutorialChangeEventType type) => type
        is TutorialChangeEventType.Skipped or TutorialChangeEventType.Completed
        or TutorialChangeEventType.StartedImmediate or TutorialChangeEventType.CompletedImmediate;

    private void RaiseByPlayer<T>(EventSlot<T> slot, T args)
    {
        if (Player.GetCurrentPlayer() is { } player)
            Post(slot, player, args);
    }

    private void Raise<T>(EventSlot<T> slot, object? sender, T args)
    {
        if (Player.GetCurrentPlayer() != null)
            Post(slot, sender, args);
    }
}
