namespace Solvane.Game.Store;

/// <summary>This game sells through one store. Where the platform has none, the game server keeps it.</summary>
public sealed class PurchasingHandlerFactory : IPurchasingHandlerFactory
{
    public IPurchasingHandler CreatePurchasingHandler(PurchasingHandlerCallbacks purchasingHandlerCallbacks, Shop shop)
    {
        SamsungAppsMode mode = GameBuildInfo.serverEnvironment.GetServerType() == ServerType.Live
            ? SamsungAppsMode.Production
            : SamsungAppsMode.AlwaysSucceed;
        return new EnginePurchasingHandler(
            purchasingHandlerCallbacks, shop.ProductSKUs, new PurchasingPopupHandler(),
            new SamsungSDKStore(new LocalStoreLibrary(shop), mode));
    }
}
