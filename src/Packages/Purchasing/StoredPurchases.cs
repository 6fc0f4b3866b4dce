namespace Solvane.Packages.Purchasing;

/// <summary>A purchase that was started, and that the server has not confirmed yet.</summary>
/// <param name="ProductId">What the store calls it.</param>
/// <param name="PurchaseSubtype">What the player has chosen.</param>
/// <param name="Source">Where in the game.</param>
public sealed record PurchaseJson(string ProductId, string PurchaseSubtype, string Source);

/// <summary>
/// Remembers on the device which purchases were started, so that one that is paid for after a restart is known
/// again. It keeps the newest two.
/// </summary>
public sealed class StoredPurchases(string keyPrefix)
{
    private const string Version = "v";
    private const string Purchases = "p";

    private readonly StoredSetting<string> stored = new(keyPrefix + "Purchases.Storage", "");

    public PurchaseJson? GetPurchase(string productId) => Read().Entries.Find(purchase => purchase.ProductId == productId);

    public void Add(PurchaseJson entry)
    {
        var (version, entries) = Read();
        Write(version, [.. entries.TakeLast(1), entry]);
    }

    public void RemoveProduct(string productId)
    {
        var (version, entries) = Read();
        if (entries.RemoveAll(purchase => purchase.ProductId == productId) > 0)
            Write(version, entries);
        else
            LogUtils.LogError($"Tried to remove first purchase but no data was stored [productId={productId}]");
    }

    public void Clear()
    {
        stored.Clear();
        Preferences.Save();
    }

    /// <summary>An earlier version of the game kept a single entry, without a version.</summary>
    private (int Version, List<PurchaseJson> Entries) Read()
    {
        if (Parse(stored.Value) is not { IsObject: true } record)
            return (1, []);
        return record.Get(Version) is { } version && (int)version > 0
            ? ((int)version, [.. (record.Get(Purchases)?.Items ?? []).Select(ReadEntry).OfType<PurchaseJson>()])
            : (1, ReadEntry(record) is { } entry ? [entry] : []);
    }

    private void Write(int version, IEnumerable<PurchaseJson> entries)
    {
        stored.Value = new JsonData
        {
            [Version] = version,
            [Purchases] = JsonData.NewArray(entries.Select(purchase => new JsonData
            {
                ["a"] = purchase.ProductId,
                ["b"] = purchase.PurchaseSubtype,
                ["c"] = 0,
                ["s"] = purchase.Source,
            })),
        }.ToJson();
        Preferences.Save();
    }

    private static PurchaseJson? ReadEntry(JsonData? entry) =>
        entry.Get("a")?.GetString(warn: false) is { Length: > 0 } product
        && entry.Get("b")?.GetString(warn: false) is { Length: > 0 } purchase
            ? new PurchaseJson(product, purchase, entry.Get("s")?.GetString(warn: false) ?? "")
            : null;

    private static JsonData? Parse(string text)
    {
        try
        {
            return text.Length == 0 ? null : JsonData.Parse(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
