namespace Solvane.Game.Store;

/// <summary>The page on which sales are usually shown.</summary>
public sealed class FullScreenSaleWindow : FullScreenBaseSale
{
    /// <inheritdoc cref="FullScreenBaseSale.Open"/>
    public void Init(Sale sale, bool isAsked) => Open(sale, isAsked);

    protected override PageInfo GetPage(PurchaseStyle style) => PurchaseLooks.GetPage(style);
}
