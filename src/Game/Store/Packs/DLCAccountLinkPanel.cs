namespace Solvane.Game.Store;

/// <summary>Tells players without an account in the other store where they can link it.</summary>
public sealed class DLCAccountLinkPanel : Component
{
    private void OnAccountLinkClick() => UIController.GetUIController()?.OpenAccountSettings();
}
