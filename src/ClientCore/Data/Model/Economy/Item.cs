/*
 * Describes an item together with the amount and level held of it, so one type serves for
 * inventory entries, shop goods and reward lines. Prices are worked out by SharedItemUtils, which
 * gets either the item or its current price list. Level data sits in a list that is looked up by
 * the item's own level, and the item set is resolved only on demand.
 */
namespace Solvane.ClientCore.Data;

public partial class Item : GameData, IRewardable, ICloneable, IStatContainer, ILevelableItem
{
    /// <summary>
    /// One list for the whole program, so an item's membership is tested by its subtype.
    /// </summary>
    public static readonly IReadOnlyList<string> TeleportItems = ["city_teleport"];
    public static readonly IReadOnlyList<string> RelocateItems = ["city_relocate", "city_relocate_newbie"];

    /// <summary>The prices as the document gives them; live offers rewrite the other list.</summary>
    [From("item_costs")] public readonly List<ItemCosts> baseCosts = [];
    /// <summary>
    /// Shares its key with the base list but is a separate list, so entries added or removed here
    /// do not appear or vanish there.
    /// </summary>
    [From("item_costs")] public readonly List<ItemCosts> itemCosts = [];
    [From("contains")] public readonly List<Item> contains = [];
    [From("levels")] public readonly List<ItemLevel> levels = [];
    [From("contains_random")] public RandomRewardMold[]? containsRandom;
    public bool readOnly;
    [From("quantity")] private int quantity;
    /// <summary>
    /// Private because callers should see the resolved set and not the wrapper; the ItemSet
    /// property unwraps it.
    /// </summary>
    [From("set")] private LazyInstance<ItemSet, ItemSetMold>? itemSet;

    [From("name")] public string Name { get; set; } = "";

    [From("max_quantity")] public int MaxQuantity { get; set; }

    [From("rarity")] public int Rarity { get; set; }

    [From("required_level")] public int RequiredLevel { get; set; }

    [From("level")] public int Level { get; set; }

    [From("purchasable")] public bool Purchasable { get; set; }

    [From("category")] public ItemCategory? Category { get; set; }

    [From("slot")] public Slot? Slot { get; set; }

    [From("sell_reward")] public Reward? SellReward { get; set; }

    [From("auto_use")] public bool AutoUse { get; set; }

    public int Quantity
    {
        get => quantity;
        set => throw new NotImplementedException();
    }

    /// <summary>
    /// Null when the item belongs to no set, so callers must check before reading bonuses.
    /// </summary>
    public ItemSet? ItemSet => itemSet?.GetInstance();

    /// <summary>The prices that hold now.</summary>
    public List<ItemCosts> ItemCosts => throw new NotImplementedException();

    /// <summary>An item of the subtype's template; null for an unknown subtype.</summary>
    public static Item? CreateItem(string? subtype) => throw new NotImplementedException();

    public static Item? Create(string subtype, int quantity, int level = 0) => throw new NotImplementedException();

    public static List<ItemCostsOverride>? GetCostOverrides(string subtype) => throw new NotImplementedException();

    /// <summary>
    /// The index picks one of the price entries. The subtype goes along because the helper receives
    /// the list and not the item.
    /// </summary>
    public IReadOnlyList<Cost>? GetCosts(int index) => SharedItemUtils.GetCosts(ItemCosts, subtype, index);

    public List<Cost> GetCurrencyCosts() => SharedItemUtils.GetCurrencyCosts(this);

    public long GetPremiumCurrencyCost() => SharedItemUtils.GetPremiumCurrencyCost(this);

    public bool CanPurchaseWith(string costSubtype) => throw new NotImplementedException();

    public ItemLevel? GetLevelAt(int level) => throw new NotImplementedException();

    /// <summary>
    /// Follows Level at the time of the call, so after SetLevel the next call looks up the new
    /// level. The result can be null.
    /// </summary>
    public ItemLevel? GetCurrentLevel() => GetLevelAt(Level);

    /// <summary>
    /// Counts levels from 0: five entries give 4, and an item without level data gives -1, so do
    /// not use the result as an index unchecked.
    /// </summary>
    public int GetMaxLevel() => levels.Count - 1;

    public int CalculateAttribute(string attributeSubtype, bool multiplyQuantity) => throw new NotImplementedException();

    public Stat? GetStat(string? statSubtype) => throw new NotImplementedException();

    public void QueryStats(IStatQuery query) => throw new NotImplementedException();

    public object Clone() => throw new NotImplementedException();

    public string? GetName() => Name;

    /// <summary>
    /// Reads the field and widens it to long, so nothing is lost.
    /// </summary>
    public long GetQuantity() => quantity;

    /// <summary>
    /// Writes the field directly instead of going through the Quantity property, and narrows to
    /// int, so the value must lie within int range.
    /// </summary>
    public void SetQuantity(long value) => quantity = (int)value;

    public int GetLevel() => Level;

    public void SetLevel(int value) => Level = value;

    /// <summary>
    /// Marks this item alone; the items it contains keep their own flags.
    /// </summary>
    public void SetReadOnly(bool value) => readOnly = value;
}
