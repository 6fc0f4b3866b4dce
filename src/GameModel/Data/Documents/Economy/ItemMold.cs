/*
 * Describes an item with its quantity, level, contents and price options, and lets rewards set its
 * quantity and level. GetCosts goes through GetItemCosts, so both treat a bad index alike.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("item", Runtime = typeof(Item))]
public partial class ItemMold : JsonGameMold, IRewardable, ILevelableItem
{
    [Key] public string? name;
    [Key(Live)] public ItemCategoryMold? category;
    [Key] public LazyMold<ItemSetMold>? set;
    [Key] public ItemCostsMold[]? item_costs;
    [Key] public ItemMold[]? contains;
    [Key] public RandomRewardMold[]? contains_random;
    [Key] public ItemLevelMold[]? levels;
    [Key] public int quantity;
    [Key] public int max_quantity;
    [Key] public int level;
    [Key] public int rarity;
    [Key] public int required_level;
    [Key] public bool purchasable;
    [Key] public SlotMold? slot;
    [Key] public RewardMold? sell_reward;
    [Key] public bool auto_use;

    /// <summary>One price option; null outside the list.</summary>
    public ItemCostsMold? GetItemCosts(int index)
    {
        // An item without price options is normal here, so this case logs nothing.
        if (item_costs == null)
            return null;
        // As a uint, -1 becomes 4294967295, so one comparison rejects negative and too large
        // indexes.
        if ((uint)index < (uint)item_costs.Length)
            return item_costs[index];
        LogUtils.LogWarning("Invalid cost index");
        return null;
    }

    /// <summary>The costs of one price option; null without such an option.</summary>
    public CostMold[]? GetCosts(int index)
    {
        ItemCostsMold? option = GetItemCosts(index);
        // Only an empty slot within the list is reported here; an index outside it was already
        // logged by GetItemCosts.
        if (option == null && item_costs != null && (uint)index < (uint)item_costs.Length)
            LogUtils.LogWarning($"Null item costs: {index} item subtype: {subtype}");
        return option?.costs;
    }

    public string? GetName() => name;

    public long GetQuantity() => quantity;

    /// <summary>
    /// The value has to fit an int.
    /// </summary>
    public void SetQuantity(long value) => quantity = (int)value;

    public int GetLevel() => level;

    public void SetLevel(int value) => level = value;
}
