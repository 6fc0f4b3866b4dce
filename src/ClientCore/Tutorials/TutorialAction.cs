namespace Solvane.ClientCore.Tutorials;

/// <summary>One step that a tutorial is waiting for.</summary>
public abstract class TutorialAction
{
    /// <summary>Gives the tutorial up, because its step cannot be shown.</summary>
    public abstract void ForceSkip();
}
