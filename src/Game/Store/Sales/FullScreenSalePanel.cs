namespace Solvane.Game.Store;

/// <summary>The page on which sales are shown while the server asks for it, which it does on holidays: only this one is decorated for them.</summary>
public sealed class FullScreenSalePanel : FullScreenBaseSale
{
    /// <inheritdoc cref="FullScreenBaseSale.Open"/>
    public void Show(Sale sale) => Open(sale);

    protected override PageInfo GetPage(PurchaseStyle style) => SaleLayouts.Get(style);
}
