/*
 * Turns two events of the purchasing handler into something the player sees: a pending purchase
 * goes to ShopPurchasePendingPanel, and an error opens a box from which a support request can be
 * sent.
 */
namespace Solvane.Game.Store;

/// <summary>Says when goods take their time, and who can help when they don't come.</summary>
[LanguageKeys]
public sealed class PurchasingPopupHandler : IPurchasingPopupHandler
{
    private const string Title = "error_text";
    private const string AnyProblem = "premium_shop_purchase_verify_issue";

    /// <summary>
    /// Gives Cancel as its result, since an OK is what sends the support request.
    /// </summary>
    private static readonly NotificationButtonStyle close =
        new(NotificationBoxButton.DefaultOkTag, NotificationBoxButtonColor.Blue, NotificationBoxResult.Cancel);

    private static readonly NotificationButtonStyle support = new("open_support_button");

    public void ShowPending() => ShopPurchasePendingPanel.Expect();

    public void ShowSupportErrorPopup(Error error, PurchasingEventArgs purchase)
    {
        // An error without a description is logged, and the player gets the general text instead.
        string? message = ErrorDescriptions.Instance.Get(error);
        if (message == null)
            LogUtils.LogWarning($"Error description is null for {error}");
        NotificationBox.Show(
            LanguageContext.GetText(Title), message ?? LanguageContext.GetText(AnyProblem), NotificationBoxStyle.Error,
            NotificationBoxDisplayType.PopupWindow, close, support).OnOk(() => SupportUtils.SendSupportRequest(
            [], new Dictionary<string, string> { ["error"] = error.ToString(), ["product"] = purchase.Sku ?? "" }));
    }
}
