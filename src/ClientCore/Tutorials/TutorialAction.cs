namespace Solvane.ClientCore.Tutorials;

/// <summary>One step that a tutorial is waiting for.</summary>
public abstract class TutorialAction
{
    public void ForceSkip() => throw new NotImplementedException();
}
