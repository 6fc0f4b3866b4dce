/*
 * Keeps one entry for each purchase subtype in the shared Instance, which lasts as long as the
 * process. TrackPurchaseState is the guarded way in; it leads to TrackPurchase, which finds or
 * creates the entry and overwrites its state, and HasPurchased reads that state back. A new entry
 * copies the session counter, so OnSessionInit has to run before a session's purchases are
 * tracked.
 */
namespace Solvane.Packages.Purchasing;

public enum PurchasingState
{
    PurchasePending = 0,
    PurchaseFailed = 1,
    PurchaseSuccess = 2,
}

/// <summary>How the last purchase of its kind ended.</summary>
public sealed class PurchasingEntry(string purchaseSubtype, Sale? sale, int sessionCounter)
{
    public readonly string purchaseSubtype = purchaseSubtype;
    public readonly Sale? sale = sale;
    public readonly int sessionCounter = sessionCounter;
    public readonly long timeCreated = TimerManager.GetServerTimeSeconds();

    public PurchasingState purchasingState { get; private set; }

    public long timeUpdated { get; private set; }

    public void RecordState(PurchasingState state) => (purchasingState, timeUpdated) = (state, TimerManager.GetServerTimeSeconds());
}

/// <summary>Remembers for the whole run what was bought, so that a repetition is noticed.</summary>
public sealed class PurchasingTracker
{
    private readonly List<PurchasingEntry> purchasingEntries = [];
    private int sessionCounter;

    public static PurchasingTracker Instance { get; } = new();

    public static void TrackPurchaseState(string? purchaseSubtype, Sale? sale, PurchasingState state) =>
        Guarded.Run(() => Instance.TrackPurchase(purchaseSubtype, sale, state));

    public void OnSessionInit() => sessionCounter++;

    public void TrackPurchase(string? purchaseSubtype, Sale? sale, PurchasingState state)
    {
        if (purchaseSubtype == null)
        {
            LogUtils.LogError("Purchase subtype is null, skipping tracking");
            return;
        }

        // The first report fixes the sale and session number. A failure in session 1 followed by a
        // success in session 2 leaves one entry, still numbered 1, with the new state.
        if (GetPurchasingEntry(purchaseSubtype) is not { } entry)
            purchasingEntries.Add(entry = new PurchasingEntry(purchaseSubtype, sale, sessionCounter));
        entry.RecordState(state);
    }

    public PurchasingEntry? GetPurchasingEntry(string? purchaseSubtype) =>
        purchasingEntries.Find(one => one.purchaseSubtype == purchaseSubtype);

    /// <summary>
    /// Only the latest state counts: a failure after a success makes this false again.
    /// </summary>
    public bool HasPurchased(string? purchaseSubtype) =>
        GetPurchasingEntry(purchaseSubtype)?.purchasingState == PurchasingState.PurchaseSuccess;
}
