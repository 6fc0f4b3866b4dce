namespace Solvane.Game.Tutorials;

/// <summary>The first thing that a new player reads.</summary>
public sealed class TutorialWelcomePanel : WindowPanel
{
    public TutorialWelcomePanel() => this.TellTutorials();

    public override bool DarkBlur => true;

    /// <summary>Opens the card, or closes it.</summary>
    public void OnNewGameStart()
    {
        if (Object.ActiveInHierarchy)
            ActivityManager.Close(false);
        else
            ActivityManager.NewActivity(this, false);
    }

    public void OnCloseOrBackClick() => ActivityManager.Close(false);
}
