namespace Solvane.Game.Events;

/// <summary>The hub of this game's sessions.</summary>
public sealed class PlayerEvents : CorePlayerEvents
{
    public static new PlayerEvents? Get() => CorePlayerEvents.Get() as PlayerEvents;
}
