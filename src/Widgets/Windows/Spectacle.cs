namespace Solvane.Widgets;

/// <summary>A window that covers the whole screen for a while, such as a battle. Messages wait until it is over.</summary>
public abstract class Spectacle : WindowPanel
{
    private static Spectacle? watched;

    private readonly List<Action> waiting = [];

    /// <summary>The spectacle that covers the screen at the moment.</summary>
    public static Spectacle? Watched => watched is { IsActiveAndEnabled: true } ? watched : null;

    /// <summary>Messages wait until it no longer covers them.</summary>
    public void Afterwards(Action show) => waiting.Add(show);

    /// <summary>Ends it, and tells what it has brought.</summary>
    public abstract void OnSkipButtonPress();

    protected void BeginWatching() => watched = this;

    /// <summary>Shows what has waited.</summary>
    protected void ShowMissed()
    {
        Action[] missed = [.. waiting];
        waiting.Clear();
        Guarded.Each(missed, show => show());
    }
}
