/*
 * Adds the old price and the saving to a bundle, once Discount.Find reports them.
 */
namespace Solvane.Game.Store;

/// <summary>A pack that costs more otherwise.</summary>
[LanguageKeys]
public sealed class ShopPurchaseDiscountedComponent : ShopPurchaseBundleComponent
{
    private const string DiscountKey = "sale_discount";

    [Wired] private Label oldPrice = null!;

    public override void Init(Purchase purchase, Sale? sale)
    {
        base.Init(purchase, sale);
        // Hidden until then, so no earlier offer's price remains.
        oldPrice.Object.SetActive(false);
        Discount.Find(purchase, sale, (price, saving) =>
        {
            // The row may meanwhile be gone or show another purchase.
            if (this.IsGone() || Purchase != purchase || ValueLabel is not { } label)
                return;
            oldPrice.Text = price;
            oldPrice.Object.SetActive(true);
            label.Text = LanguageContext.GetText(DiscountKey, saving);
            // The base hides this parent when ExtraValue is 0.
            label.Transform.Parent!.Object.SetActive(true);
        });
    }
}
