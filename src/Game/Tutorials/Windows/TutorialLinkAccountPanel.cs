namespace Solvane.Game.Tutorials;

/// <summary>Reminds of linking an account, and leads to where that is done.</summary>
public sealed class TutorialLinkAccountPanel : TutorialBaseUIPanel
{
    private void OnLinkAccountClick() => SettingsPanel.Open(SettingsPanel.SettingsTab.Account);
}
