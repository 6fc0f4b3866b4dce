namespace Solvane.Packages.Purchasing;

/// <summary>Remembers for the whole run what was bought, so that a repetition is noticed.</summary>
public static class PurchasingTracker
{
    private static readonly Dictionary<string, bool> succeeded = new(StringComparer.Ordinal);

    /// <summary>Notes how the last purchase of its kind ended.</summary>
    public static void TrackPurchase(string? purchaseSubtype, bool isSuccess)
    {
        if (purchaseSubtype == null)
            LogUtils.LogError("Purchase subtype is null, skipping tracking");
        else
            succeeded[purchaseSubtype] = isSuccess;
    }

    public static bool HasPurchased(string purchaseSubtype) => succeeded.GetValueOrDefault(purchaseSubtype);
}
