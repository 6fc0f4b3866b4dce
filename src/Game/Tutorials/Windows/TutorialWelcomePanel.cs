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

    /// <summary>The guide waits meanwhile, and greets anew whoever comes back without having signed in.</summary>
    private void OnSignInClick()
    {
        if (UIController.Part<TutorialController>() is not { } guide)
            return;
        guide.SetCurrentTutorial(null);
        SettingsPanel.Open(SettingsPanel.SettingsTab.Account);
        ActivityQueue.ShowActivityQueued(() =>
        {
            if (guide.IsDestroyed)
                return false;
            guide.UpdatePlayerTutorials(Player.GetCurrentPlayer());
            return true;
        });
    }
}
