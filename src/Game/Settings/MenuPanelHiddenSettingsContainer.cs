namespace Solvane.Game.Settings;

/// <summary>What our support team may ask a player to do.</summary>
[LanguageKeys]
public sealed class MenuPanelHiddenSettingsContainer : Component
{
    private const string WarningTitle = "warning_text";
    private const string PurchaseWarning = "reset_purchase_warning";

    [Wired] private Button developerButton = null!;

    protected override void HandleEnabled() => developerButton.Object.SetActive(DebugMenuLauncher.IsOffered);

    /// <summary>Closes the payments whose goods have not come. The store doesn't offer them again.</summary>
    private static void ForgetPurchases()
    {
        new StoredPurchases(GameInformation.Get()?.GetPreferenceKeyPrefix() ?? "").Clear();
        PurchasingManager.Instance.ConfirmAllPendingPurchases();
    }

    private void ShowConnectivity() => ActivityManager.Show(GlobalWindowFactory.Instance!.GetNetworkDebugWindow(), PanelType.Popup, true);

    private void ResetPurchases() => Notices.Ask(WarningTitle, PurchaseWarning, ForgetPurchases);

    private void ShowDeveloperTools()
    {
        ActivityManager.Close(false);
        DebugMenuLauncher.ShowDebugMenu();
    }
}
