namespace Solvane.Game.Store;

/// <summary>Compares the price of a cheaper pack with that of the pack that it is made from.</summary>
public static class Discount
{
    private const string Ending = "1_discount";

    /// <summary>The subtype of the same goods at their full price.</summary>
    public static string BaseMoldSubtype(Purchase purchase) =>
        purchase.subtype.EndsWith(Ending, StringComparison.Ordinal) ? purchase.subtype[..^Ending.Length] : purchase.subtype;

    /// <param name="purchase">The cheaper pack.</param>
    /// <param name="sale">The sale that it is in, which may have a price of its own.</param>
    /// <param name="found">Takes the full price, and how many percent the player saves. It is not called where there
    /// is nothing to compare.</param>
    public static void Find(Purchase purchase, Sale? sale, Action<string, int> found)
    {
        if (MoldManager.Get()?.FindMold<PurchaseMold>(BaseMoldSubtype(purchase)) is not { } mold)
            return;
        PurchasingManager.Instance.GetPrice((Purchase)mold, null, (text, full, _) => PurchasingManager.Instance.GetPrice(purchase, sale, (
            _, reduced, _) =>
        {
            if (full > 0 && reduced > 0)
                found(text, (int)(100 - (reduced / full * 100)));
        }));
    }
}
