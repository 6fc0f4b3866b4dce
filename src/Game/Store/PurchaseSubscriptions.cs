namespace Solvane.Game.Store;

internal static class PurchaseSubscriptions
{
    /// <summary>
    /// Hears how purchases end while the component is shown. Declared once, in the constructor.
    /// <code>this.WhenPurchaseEnds(OnBuySuccess);</code>
    /// </summary>
    public static void WhenPurchaseEnds(this Component component, BuySuccess bought, BuyFailed? failed = null) => component.WhileEnabled(
        () =>
        {
            PurchasingManager.Instance.OnBuySuccess += bought;
            PurchasingManager.Instance.OnBuyFailed += failed;
        },
        () =>
        {
            PurchasingManager.Instance.OnBuySuccess -= bought;
            PurchasingManager.Instance.OnBuyFailed -= failed;
        });
}
