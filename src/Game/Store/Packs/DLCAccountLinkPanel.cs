namespace Solvane.Game.Store;

/// <summary>Tells players without an account in the other store where they can link it.</summary>
public sealed class DLCAccountLinkPanel : Component
{
    private void OnAccountLinkClick()
    {
        if (UIController.GetUIController()?.mainHudPanel?.settingsPanel is not { } settings)
            return;
        ActivityManager.NewActivity(settings, false);
        settings.OnTabClick(SettingsPanel.SettingsTab.Account);
    }
}
