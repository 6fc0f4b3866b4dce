namespace Solvane.ClientCore.Tutorials;

/// <summary>Runs tutorials that are described by documents.</summary>
public abstract class AbstractTutorialController
{
    public virtual void Attach(Player player) => throw new NotImplementedException();

    public virtual void Detach() => throw new NotImplementedException();

    /// <summary>What the running tutorial of this subtype waits for; null when it is not running.</summary>
    public TutorialAction? GetTutorialAction(string tutorialSubtype) => throw new NotImplementedException();
}
