namespace Solvane.GameModel.Events;

/// <summary>Events of a session that do not depend on a player.</summary>
public sealed class GlobalEvents
{
    public EventSlot<IntroVideoEventArgs> IntroVideoEvent { get; } = new();

    public void Clear() => IntroVideoEvent.Clear();
}

public sealed class IntroVideoEventArgs : EventArgs;
