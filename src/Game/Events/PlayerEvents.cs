/*
 * Gives typed access to the current session's hub; setup callbacks are skipped when there is no
 * hub or it is of another type.
 */
namespace Solvane.Game.Events;

/// <inheritdoc cref="CorePlayerEventsSetup"/>
public delegate void PlayerEventsSetup(PlayerEvents hub);

/// <summary>The hub of this game's sessions.</summary>
public sealed class PlayerEvents : CorePlayerEvents
{
    public static new PlayerEvents? Get() => CorePlayerEvents.Get() as PlayerEvents;

    public static void HandlePlayerEvents(PlayerEventsSetup? setup)
    {
        if (setup != null && Get() is { } hub)
            setup(hub);
    }
}
