namespace Solvane.Game.Store;

/// <summary>This game sells through one store. Where the platform has none, the game server keeps it.</summary>
public sealed class PurchasingHandlerFactory : IPurchasingHandlerFactory
{
    public IPurchasingHandler CreatePurchasingHandler(PurchasingHandlerCallbacks purchasingHandlerCallbacks, Shop shop)
    {
        SamsungAppsMode mode = GameBuildInfo.serverEnvironment.GetServerType() == ServerType.Live ? SamsungAppsMode.Production : SamsungAppsMode.AlwaysSucceed;
        return new EnginePurchasingHandler(
            purchasingHandlerCallbacks, shop.ProductSKUs, new PurchasingPopupHandler(), new SamsungSDKStore(new LocalStoreLibrary(shop), mode));
    }
}

/// <summary>Says that a payment has not been turned into goods, and who can help.</summary>
public sealed class PurchasingPopupHandler : IPurchasingPopupHandler
{
    private static readonly NotificationButtonStyle close =
        new(NotificationBoxButton.DefaultOkTag, NotificationBoxButtonColor.Blue, NotificationBoxResult.Cancel);

    private static readonly NotificationButtonStyle support = new("open_support_button");

    public void ShowSupportErrorPopup(Error error, PurchasingEventArgs purchase)
    {
        if (ErrorDescriptions.Instance.Get(error) is not { } message)
            LogUtils.LogWarning($"Error description is null for {error}");
        else
            ShowBox(message);

        static void ShowBox(string message) => NotificationBox.Show(
            LanguageContext.GetText("error_text"), message, NotificationBoxStyle.Error, NotificationBoxDisplayType.PopupWindow, close, support)
            .OnOk(() => SupportUtils.SendSupportRequest([], data: null));
    }
}
