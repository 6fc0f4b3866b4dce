namespace Solvane.Game.Tutorials;

/// <summary>The first thing that a new player reads. Whoever has a city already goes on with it from here.</summary>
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

    /// <summary>Who finds no account after all reads the card again.</summary>
    private void OnSignInClick()
    {
        SettingsPanel.Open(SettingsPanel.SettingsTab.Account);
        ActivityQueue.ShowActivityQueued(() =>
        {
            if (IsDestroyed)
                return false;
            ActivityManager.NewActivity(this, false);
            return true;
        });
    }
}
