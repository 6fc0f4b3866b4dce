/*
 * Ties each purchase to its product name and each sale to a purchase that exists, and lets one
 * active sale at most offer the same purchase.
 */
namespace Solvane.DesignData.Checks;

/// <summary>What is sold for money, and the offers for it.</summary>
internal static class SaleCheck
{
    public static void Run(MoldManager molds, Faults faults)
    {
        foreach (PurchaseMold purchase in molds.GetMolds<PurchaseMold>() ?? [])
            faults.AddUnless(purchase.sku == "mf_" + purchase.subtype, purchase, "its product must be called like it");
        var onSale = new HashSet<string>();
        foreach (SaleMold sale in molds.GetMolds<SaleMold>() ?? [])
        {
            faults.AddUnless(sale.target_purchase is { } target && molds.HasMold<PurchaseMold>(target), sale,
                "offers nothing that is sold");
            // Add answers false for a target already in the set. An inactive sale is let through
            // before Add is called, so it does not take the place of an active one.
            faults.AddUnless(!sale.active || onSale.Add(sale.target_purchase ?? ""), sale, "another sale offers the same");
            faults.AddUnless(sale.premium_multiply is 0 or 2, sale, "windows know twice the premium currency, or no more than usual");
        }
    }
}
