using System.Collections.Concurrent;

namespace Solvane.GameModel.Rules;

/// <summary>
/// Prices in premium currency for any amount of time or of a currency. They follow from what the shop's own speed-ups and
/// currency items cost.
/// </summary>
public static class SharedCostBands
{
    private const string SpeedUpCategory = "category_speedup";
    private const string CurrencyItemCategory = "category_currencyitem";

    // Client and local server share the prices, each on its own thread.
    private static readonly ConcurrentDictionary<string, BandList> currencyBands = new(StringComparer.Ordinal);
    private static BandList? timeBands;

    /// <summary>The bands of seconds, for troops or for everything else; null while the shop sells no speed-ups.</summary>
    public static IReadOnlyList<CostBand>? GetTimeBands(bool unit)
    {
        if (ShopItems(SpeedUpCategory, "SpeedUp item category not found") is not { } items)
            return null;
        double multiplier = SharedCostUtils.GetUnitTimeMultiplier(1);
        BandList? bands = timeBands;
        if (bands?.IsMadeFrom(items, multiplier) != true)
        {
            List<CostBand> plain = CalculateBands(ReadPrices(items, item => SharedItemUtils.GetSecondsFromSubtype(item.subtype)));
            timeBands = bands = new BandList(items, multiplier, plain);
        }
        return bands.For(unit);
    }

    /// <summary>The bands of a currency, for troops or for everything else; null while the shop sells no currencies.</summary>
    public static IReadOnlyList<CostBand>? GetCurrencyBands(string currencySubtype, bool unit)
    {
        var service = SharedPlayerUtils.GetServiceNoErrors<ICostService>();
        string category = service?.GetShopCategoryFromCurrencySubtype(currencySubtype) ?? CurrencyItemCategory;
        if (ShopItems(category, "Currency item category not found") is not { } items)
            return null;
        double multiplier = SharedCostUtils.GetUnitCurrencyMultiplier(1);
        if (!currencyBands.TryGetValue(currencySubtype, out BandList? bands) || !bands.IsMadeFrom(items, multiplier))
        {
            List<PriceBand> prices = ReadPrices(
                items.Where(item => SharedItemUtils.TrimItemSubtype(item.subtype) == currencySubtype),
                item => SharedItemUtils.GetQuantityFromString(item.subtype));
            if (service?.OptimalInstantCurrencyBanding() == true)
                AddTenth(prices);
            bands = new BandList(items, multiplier, CalculateBands(prices));
            currencyBands[currencySubtype] = bands;
        }
        return bands.For(unit);
    }

    /// <summary>The bands of a price list, the largest first; the list is sorted on the way.</summary>
    public static List<CostBand> CalculateBands(List<PriceBand> priceBands)
    {
        priceBands.Sort(SortBandsAscending);
        var bands = new List<CostBand>(priceBands.Count);
        foreach (PriceBand point in priceBands)
        {
            long covered = CoveredBySmaller(bands, point);
            if (GetBand(bands, point.quantity) is { } known)
                known.tierDown = covered;
            else
                bands.Add(new CostBand(point.quantity, point.price, covered));
        }
        bands.Sort(SortBandsDescending);
        return bands;
    }

    public static List<CostBand> MultiplyBands(IEnumerable<CostBand> bands, double multiplier) =>
        [.. bands.Select(band => new CostBand(band.quantity, Math.Max(GameMath.Floor(band.price * multiplier), 1), band.tierDown))];

    public static CostBand? GetBand(List<CostBand> bands, long quantity) => bands.Find(band => band.quantity == quantity);

    public static bool ContainsBand(List<PriceBand> bands, long quantity) => bands.Exists(band => band.quantity == quantity);

    public static int SortBandsAscending(PriceBand a, PriceBand b) => a.quantity.CompareTo(b.quantity);

    public static int SortBandsDescending(CostBand a, CostBand b) => b.quantity.CompareTo(a.quantity);

    /// <summary>The price of an amount. Something without a price is not for sale, which is not the same as free.</summary>
    public static long GetCostFromBands(long costQuantity, bool timeCosts, IReadOnlyList<CostBand>? costBands)
    {
        if (costQuantity < 1)
            return 0;
        if (costBands is not { Count: > 0 })
            return SharedCostUtils.NotForSale;
        bool optimal = timeCosts ? SharedCostDefines.OptimalInstantTime : SharedCostDefines.OptimalInstantCurrency;
        long sum = 0;
        foreach (CostBand band in costBands)
        {
            long rest = costQuantity - (optimal ? band.tierDown : band.quantity);
            if (rest <= 0)
                continue;
            long times = ((rest - 1) / band.quantity) + 1;
            costQuantity -= times * band.quantity;
            sum += times * band.price;
        }
        return costQuantity >= 1 ? sum + costBands[^1].price : sum;
    }

    private static IReadOnlyList<Item>? ShopItems(string category, string error)
    {
        IReadOnlyList<Item>? items = SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCategory(category);
        if (items == null)
            LogUtils.LogError(error);
        return items;
    }

    // An amount that cannot be read from an item's name would be bought over and over without end,
    // and one that is not sold for premium currency would be had for nothing.
    private static List<PriceBand> ReadPrices(IEnumerable<Item> items, Func<Item, long> getAmount)
    {
        var prices = new List<PriceBand>();
        foreach (Item item in items)
        {
            long amount = getAmount(item);
            long price = SharedItemUtils.GetPremiumCurrencyCost(item.baseCosts);
            if (amount >= 1 && price >= 1 && !ContainsBand(prices, amount))
                prices.Add(new PriceBand(amount, price));
        }
        return prices;
    }

    private static void AddTenth(List<PriceBand> prices)
    {
        if (prices.MinBy(point => point.price) is not { } cheapest)
            return;
        long quantity = cheapest.quantity / 10;
        if (quantity >= 1 && !ContainsBand(prices, quantity))
            prices.Add(new PriceBand(quantity, Math.Max(cheapest.price / 10, 1)));
    }

    /// <summary>How much of the amount smaller bands give for less than its own price.</summary>
    private static long CoveredBySmaller(List<CostBand> smaller, PriceBand point)
    {
        long remaining = point.quantity;
        long spent = 0;
        for (int i = smaller.Count - 1; i >= 0; i--)
        {
            CostBand band = smaller[i];
            while (remaining > band.tierDown && spent + band.price < point.price)
            {
                spent += band.price;
                remaining -= band.quantity;
            }
            if (i == 0 && remaining >= 1 && spent + band.price <= point.price)
                remaining -= band.quantity;
        }
        return point.quantity - remaining;
    }

    /// <summary>Bands with what they were made from, so that new shop items or a new configuration give new prices.</summary>
    private sealed class BandList(IReadOnlyList<Item> items, double unitMultiplier, List<CostBand> plain)
    {
        private readonly double unitMultiplier = unitMultiplier;
        private readonly List<CostBand> plain = plain;
        private readonly List<CostBand> forUnits = MultiplyBands(plain, unitMultiplier);

        public bool IsMadeFrom(IReadOnlyList<Item> shopItems, double multiplier) => shopItems == items && multiplier == unitMultiplier;

        public List<CostBand> For(bool unit) => unit ? forUnits : plain;
    }
}
