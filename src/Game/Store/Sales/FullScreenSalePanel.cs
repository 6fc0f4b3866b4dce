namespace Solvane.Game.Store;

/// <summary>
/// The page that is decorated for packs of festivals. All sales are shown on it while the server asks for that, as it does on holidays.
/// </summary>
public sealed class FullScreenSalePanel : FullScreenBaseSale
{
    protected override bool CountsDiscount => true;

    /// <inheritdoc cref="FullScreenBaseSale.Open"/>
    public void Show(Sale sale, bool isAsked) => Open(sale, isAsked);

    protected override PageInfo GetPage(PurchaseStyle style) => SaleLayouts.Get(style);
}
