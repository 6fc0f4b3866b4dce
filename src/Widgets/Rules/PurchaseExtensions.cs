/*
 * Reads a purchase's style and its premium currency, always asking for the subtype of
 * CurrencyExtensions.PremiumCurrency.
 */
namespace Solvane.Widgets;

public static class PurchaseExtensions
{
    private static readonly string premiumSubtype = CurrencyTypeConverter.Get(CurrencyExtensions.PremiumCurrency);

    /// <summary>
    /// A number that PurchaseStyle does not define gives no exception, just an unnamed value.
    /// </summary>
    public static PurchaseStyle GetPurchaseStyle(this Purchase purchase) => (PurchaseStyle)purchase.Style;

    public static long GetPremiumCurrency(this Purchase purchase) => purchase.GetPremiumCurrency(premiumSubtype);

    /// <summary>What a sale adds to the premium currency of the purchase.</summary>
    public static long GetBonusPremiumCurrency(this Purchase purchase, Sale? sale) =>
        purchase.GetBonusPremiumCurrency(sale, premiumSubtype);
}
