namespace Solvane.ClientCore.Tutorials;

/// <summary>Runs tutorials that are described by documents.</summary>
public abstract class AbstractTutorialController
{
    public abstract void Attach(Player player);

    public abstract void Detach();

    /// <summary>What the running tutorial of this subtype waits for; null when it is not running.</summary>
    public abstract TutorialAction? GetTutorialAction(string tutorialSubtype);
}
