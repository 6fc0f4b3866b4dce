/*
 * Builds a catalogue of items and purchases from the documents and answers lookups from it.
 * SetupShop has to run before Init, because Init uses the postfix, the ignored purchases and the
 * SKU flag that it stores. Init assembles a whole new Catalogue and then swaps one volatile
 * reference, so a reader on another thread sees the old state or the new one, not a mixture; a
 * catalogue must therefore not be changed once it is set. Clear swaps in the shared empty one and
 * posts no event.
 */
namespace Solvane.GameModel.Session;

/// <summary>
/// What can be bought: for money, through the platform's store, and for the game's own currencies. Rebuilt whenever the documents change.
/// </summary>
public sealed class Shop : IShop, IDataCache
{
    private volatile Catalogue catalogue = Catalogue.Empty;
    private IReadOnlyList<string> ignoredPurchases = [];
    private string? productPostfix;
    private bool requireSKUs = true;

    /// <summary>The catalogue stands; the shop is the sender.</summary>
    public EventSlot<EventArgs?> OnShopInitialised { get; } = new();

    /// <summary>What the platform's store must know, each once: what sales name first, then the purchases' own.</summary>
    public IReadOnlyList<string> ProductSKUs => catalogue.ProductSKUs;

    /// <summary>Takes over how this platform sells; for the next catalogue.</summary>
    public void SetupShop()
    {
        var service = SharedPlayerUtils.GetServiceNoErrors<IShopService>();
        productPostfix = service?.GetProductPostfix();
        // Without a service SKUs are still collected, with no postfix and nothing ignored.
        requireSKUs = service?.RequiresSKUs() ?? true;
        ignoredPurchases = service?.GetIgnoredPurchasesOnPlatform() ?? [];
    }

    public void Init(MoldManager moldManager, MoldManager? clientMoldManager)
    {
        List<PurchaseMold> purchases = moldManager.GetMolds<PurchaseMold>() ?? [];
        IEnumerable<ItemMold> items = (moldManager.GetMolds<ItemMold>() ?? []).Where(
            one => one.category != null && one.GetCosts(0) is { Length: > 0 });
        // Both purchase lookups take their objects from this map, so they give the same instance
        // for one purchase. A subtype that came twice would throw here, before the old catalogue
        // is replaced.
        Dictionary<string, Purchase> purchaseMap = purchases.ToDictionary(one => one.subtype, one => (Purchase)one, StringComparer.Ordinal);
        catalogue = new Catalogue(
            items.GroupBy(item => item.category!.subtype)
                .ToDictionary(category => category.Key, category => category.Select(item => (Item)item).ToList(), StringComparer.Ordinal),
            purchaseMap,
            // An address that several purchases share names none of them.
            purchases.Where(purchase => !string.IsNullOrEmpty(purchase.sku))
                .GroupBy(purchase => purchase.sku!).Where(same => same.Count() == 1)
                .ToDictionary(same => same.Key, same => purchaseMap[same.Single().subtype], StringComparer.Ordinal),
            requireSKUs ? FindProductSKUs(moldManager, clientMoldManager, purchases) : []);
        // Posted after the swap, so that listeners already find the new catalogue.
        OnShopInitialised.Post(this, null);
    }

    public void Clear() => catalogue = Catalogue.Empty;

    public IReadOnlyList<Item>? GetItemsByCategory(string categoryType) => catalogue.Items.GetValueOrDefault(categoryType);

    public List<Item> GetItemsByCurrency(string currencySubtype, IEnumerable<string> shopCategorySubtypes) =>
        [.. shopCategorySubtypes.SelectMany(category => GetItemsByCategory(category) ?? [])
            .Where(one => one.CanPurchaseWith(currencySubtype))];

    public IReadOnlyDictionary<string, Purchase> GetPurchases() => catalogue.Purchases;

    public Purchase? GetPurchase(string subtype)
    {
        if (catalogue.Purchases.TryGetValue(subtype, out Purchase? purchase))
            return purchase;
        LogUtils.LogError($"Missing purchase: {subtype}.");
        return null;
    }

    /// <summary>
    /// Goes by the sku as the document has it, without the postfix that ProductSKUs carry; null for
    /// an unknown or a shared one.
    /// </summary>
    public Purchase? GetPurchaseByUniqueSku(string sku) => catalogue.UniquePurchases.GetValueOrDefault(sku);

    private List<string> FindProductSKUs(MoldManager moldManager, MoldManager? clientMoldManager, List<PurchaseMold> purchases)
    {
        var service = SharedPlayerUtils.GetServiceNoErrors<IShopService>();
        IEnumerable<(string? Sku, string? Purchase)> sales = (moldManager.GetMolds<SaleMold>() ?? []).Select(
            one => (one.sku_overwrite, one.target_purchase));
        IEnumerable<(string? Sku, string? Purchase)> own = purchases.Where(one => !IsHidden(one))
            .Select(one => (one.sku, (string?)one.subtype));
        // A sale with sku "a" and purchases with "a" and "b" give, at postfix "_x", "a_x" and
        // "b_x". A sale is dropped when its target is ignored, but not when its target is hidden.
        return [.. sales.Concat(own)
            .Where(one => !string.IsNullOrEmpty(one.Sku) && !ignoredPurchases.Contains(one.Purchase))
            .Select(one => one.Sku + productPostfix)
            .Distinct()];

        // The client's document must say so and the service must not overrule it; without client
        // documents nothing is hidden.
        bool IsHidden(PurchaseMold purchase) =>
            clientMoldManager?.FindMold<PurchaseClient>(purchase.subtype)?.hidden == true
            && service?.OverwriteHiddenState(purchase.subtype) != true;
    }

    private sealed record Catalogue(
        Dictionary<string, List<Item>> Items,
        Dictionary<string, Purchase> Purchases,
        Dictionary<string, Purchase> UniquePurchases,
        List<string> ProductSKUs)
    {
        public static readonly Catalogue Empty = new([], [], [], []);
    }
}
