/*
 * Holds an item as its template describes it, with a quantity and a level of its own. Prices start
 * from baseCosts, and ItemCosts lays the current player's offers over them at each read; GetCosts
 * and CanPurchaseWith work on that result. Attributes and stats come from the entry of levels that
 * Level points to, so Level has to be set before they are asked for. Create takes the template
 * first and then sets quantity and level, and Clone goes through it as well.
 */
namespace Solvane.GameModel.Data;

public partial class Item : GameData, IRewardable, ICloneable, IStatContainer, ILevelableItem
{
    public static readonly IReadOnlyList<string> TeleportItems = ["city_teleport"];
    public static readonly IReadOnlyList<string> RelocateItems = ["city_relocate", "city_relocate_newbie"];

    [From("item_costs", IsFixed = true)] public readonly List<ItemCosts> baseCosts = [];
    [From("contains", IsFixed = true)] public readonly List<Item> contains = [];
    [From("levels", IsFixed = true)] public readonly List<ItemLevel> levels = [];
    [From("contains_random", IsFixed = true)] public RandomRewardMold[]? containsRandom;
    public bool readOnly;
    [From("quantity")] private int quantity;
    [From("set")] private LazyInstance<ItemSet, ItemSetMold>? itemSet;

    [From("name")] public string Name { get; set; } = "";

    [From("max_quantity")] public int MaxQuantity { get; set; }

    [From("rarity")] public int Rarity { get; set; }

    [From("required_level")] public int RequiredLevel { get; set; }

    [From("level")] public int Level { get; set; }

    [From("purchasable")] public bool Purchasable { get; set; }

    [From("category")] public ItemCategory? Category { get; set; }

    [From("slot", IsFixed = true)] public Slot? Slot { get; set; }

    [From("sell_reward", IsFixed = true)] public Reward? SellReward { get; set; }

    [From("auto_use")] public bool AutoUse { get; set; }

    public int Quantity
    {
        get => quantity;
        set
        {
            // The mark only causes a log entry; the new quantity is stored all the same.
            if (readOnly)
                LogUtils.LogError("This item is marked readonly!");
            quantity = value;
        }
    }

    public ItemSet? ItemSet => itemSet?.GetInstance();

    /// <summary>The prices that hold now, running offers included.</summary>
    public IReadOnlyList<ItemCosts> ItemCosts => CostOverrides is { Count: > 0 } overrides ? OverrideCosts(overrides) : baseCosts;

    public List<ItemCostsOverride>? CostOverrides => GetCostOverrides(subtype);

    /// <summary>An item of the subtype's template; null for an unknown subtype.</summary>
    public static Item? CreateItem(string? subtype) => (Item?)MoldManager.Get()?.GetMold<ItemMold>(subtype);

    public static Item? Create(string subtype, int quantity, int level = 0)
    {
        if (CreateItem(subtype) is not { } item)
            return null;
        (item.quantity, item.Level) = (quantity, level);
        return item;
    }

    /// <summary>The running offers for an item; null without a current player.</summary>
    public static List<ItemCostsOverride>? GetCostOverrides(string subtype)
    {
        Player? player = Player.GetCurrentPlayer();
        // No offers at all, or none for this subtype, gives an empty list. ItemCosts treats that
        // like null and falls back to baseCosts.
        return player == null ? null : player.CostOverrides?.FindAll(one => one.TargetSubtype == subtype) ?? [];
    }

    /// <summary>
    /// Hands over the prices with the offers applied, not baseCosts.
    /// </summary>
    public IReadOnlyList<Cost>? GetCosts(int index) => SharedItemUtils.GetCosts(ItemCosts, subtype, index);

    public List<Cost> GetCurrencyCosts() => SharedItemUtils.GetCurrencyCosts(this);

    public long GetPremiumCurrencyCost() => SharedItemUtils.GetPremiumCurrencyCost(this);

    /// <summary>
    /// One way to pay that includes this currency is enough, even if the same option asks for other
    /// costs too. What the player owns is not looked at.
    /// </summary>
    public bool CanPurchaseWith(string costSubtype) =>
        ItemCosts.Any(option => option.costs.Exists(cost => cost.TargetSubtype == costSubtype));

    public ItemLevel? GetLevelAt(int level) => levels.At(level);

    public ItemLevel? GetCurrentLevel() => GetLevelAt(Level);

    /// <summary>
    /// Levels count from 0: five entries give a maximum of 4, and an empty list gives -1.
    /// </summary>
    public int GetMaxLevel() => levels.Count - 1;

    /// <summary>
    /// An attribute worth 50 on an item with quantity 3 gives 150 with multiplyQuantity and 50
    /// without. A level that has no entry is logged and counts as 0.
    /// </summary>
    public int CalculateAttribute(string attributeSubtype, bool multiplyQuantity)
    {
        if (GetCurrentLevel() is { } current)
            return current.GetAttributeValue(attributeSubtype) * (multiplyQuantity ? quantity : 1);
        LogUtils.LogError($"Item level is out of bounds: {Level} subtype: {subtype}");
        return 0;
    }

    public Stat? GetStat(string? statSubtype) => GetCurrentLevel()?.stats.Get(statSubtype);

    /// <summary>
    /// Without an entry for the current level the query is not called at all, and nothing is
    /// logged.
    /// </summary>
    public void QueryStats(IStatQuery query)
    {
        if (GetCurrentLevel() is { } current)
            query.HandleStats(current.stats);
    }

    /// <summary>
    /// Only quantity and level are carried over; the rest comes from the subtype's template again.
    /// </summary>
    public object Clone() => Create(subtype, quantity, Level)!;

    public string? GetName() => Name;

    public long GetQuantity() => quantity;

    /// <summary>
    /// The quantity is kept as an int, so the value has to fit into one.
    /// </summary>
    public void SetQuantity(long value) => quantity = (int)value;

    public int GetLevel() => Level;

    public void SetLevel(int value) => Level = value;

    public void SetReadOnly(bool value) => readOnly = value;

    // Always from the document's own prices, or an offer that has ended would stay in them.
    private List<ItemCosts> OverrideCosts(List<ItemCostsOverride> overrides)
    {
        // An item without prices of its own gets one way to pay from each offer, with no
        // requirements.
        if (baseCosts.Count == 0)
            return [.. overrides.Select(one => new ItemCosts([.. one.costs], []))];
        // New options are built so that baseCosts stays as it was. Each keeps its requirements,
        // and an offered cost that matches none of the option's costs is not added.
        return [.. baseCosts.Select(option =>
            new ItemCosts([.. option.costs.Select(cost => Override(cost, overrides))], option.requirements))];
    }

    /// <summary>
    /// Costs are matched by subtype and the last match wins: with offers of 80 and then 60 for a
    /// cost of 100, the result is 60. A cost that no offer names stays as it is.
    /// </summary>
    private static Cost Override(Cost cost, List<ItemCostsOverride> overrides) =>
        overrides.SelectMany(one => one.costs).LastOrDefault(one => one.subtype == cost.subtype) ?? cost;
}
