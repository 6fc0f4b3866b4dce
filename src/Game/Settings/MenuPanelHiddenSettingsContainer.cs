/*
 * Handles the buttons of a settings page for support cases. Clearing loadouts or purchases is put
 * as a question first and runs only as its callback, while the connection panel and the developer
 * tools open at once. The developer button shows only where DebugMenuLauncher offers its menu.
 */
namespace Solvane.Game.Settings;

/// <summary>What our support team may ask a player to do.</summary>
[LanguageKeys]
public sealed class MenuPanelHiddenSettingsContainer : Component
{
    private const string WarningTitle = "warning_text";
    private const string PurchaseWarning = "reset_purchase_warning";
    private const string SuccessTitle = "success_text";
    private const string LoadoutWarning = "loadouts_clear_warning";
    private const string CompletedText = "loadouts_cleared_text";

    [Wired] private Button developerButton = null!;

    protected override void HandleEnabled() => developerButton.Object.SetActive(DebugMenuLauncher.IsOffered);

    /// <summary>Closes the payments whose goods have not come. The store doesn't offer them again.</summary>
    private static void ForgetPurchases()
    {
        // Purchases are kept in two places: those stored under the game's key prefix are cleared,
        // then PurchasingManager confirms the pending ones.
        new StoredPurchases(GameInformation.Get()?.GetPreferenceKeyPrefix() ?? "").Clear();
        PurchasingManager.Instance.ConfirmAllPendingPurchases();
    }

    private static void ForgetLoadouts()
    {
        // Without a manager nothing is cleared, so no success is reported either.
        if (LoadoutManager.Instance is not { } loadouts)
            return;
        loadouts.LoadLoadouts();
        loadouts.ClearLoadouts();
        string title = TextUtils.Capitals(LanguageContext.GetText(SuccessTitle));
        NotificationBox.Show(title, LanguageContext.GetText(CompletedText), NotificationBoxStyle.Info);
    }

    private void ClearLoadout() => Notices.Ask(WarningTitle, LoadoutWarning, ForgetLoadouts);

    private void ShowConnectivity() => NetworkDebugPanel.Open();

    private void ResetPurchases() => Notices.Ask(WarningTitle, PurchaseWarning, ForgetPurchases);

    private void ShowDeveloperTools()
    {
        // Closes first, so that the debug menu opened next is not closed along with the rest.
        ActivityManager.Close(false);
        DebugMenuLauncher.ShowDebugMenu();
    }
}
