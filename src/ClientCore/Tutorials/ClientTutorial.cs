namespace Solvane.ClientCore.Tutorials;

/// <summary>One tutorial as the runner runs it.</summary>
public class ClientTutorial(string tutorialSubtype)
{
    public readonly string tutorialSubtype = tutorialSubtype;
}
