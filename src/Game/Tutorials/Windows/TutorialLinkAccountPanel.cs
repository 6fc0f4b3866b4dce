namespace Solvane.Game.Tutorials;

/// <summary>Reminds of linking an account, and leads to where that is done.</summary>
public sealed class TutorialLinkAccountPanel : TutorialBaseUIPanel
{
    private void OnLinkAccountClick()
    {
        if (UIController.GetUIController()?.mainHudPanel?.settingsPanel is not { } settings)
            return;
        ActivityManager.NewActivity(settings, false);
        settings.OnTabClick(SettingsPanel.SettingsTab.Account);
    }
}
