namespace Solvane.ClientCore.Data;

public partial class Item : GameData, IRewardable
{
    [From("name")] public string Name { get; set; } = "";
    [From("quantity")] public int quantity;
    [From("max_quantity")] public int MaxQuantity { get; set; }
    [From("rarity")] public int Rarity { get; set; }
    [From("required_level")] public int RequiredLevel { get; set; }
    [From("level")] public int Level { get; set; }
    [From("purchasable")] public bool Purchasable { get; set; }
    [From("category")] public ItemCategory? Category { get; set; }
    [From("set")] private LazyInstance<ItemSet, ItemSetMold>? itemSet;
    [From("slot")] public Slot? Slot { get; set; }
    [From("item_costs")] public readonly List<ItemCosts> itemCosts = [];
    [From("item_costs")] public readonly List<ItemCosts> baseCosts = [];
    [From("contains")] public readonly List<Item> contains = [];
    [From("levels")] public readonly List<ItemLevel> levels = [];
    public bool readOnly;
    [From("contains_random")] public RandomRewardMold[]? containsRandom;
    [From("sell_reward")] public Reward? SellReward { get; set; }
    [From("auto_use")] public bool AutoUse { get; set; }

    public ItemSet? ItemSet => itemSet?.GetInstance();

    public string? GetName() => Name;

    public long GetQuantity() => quantity;

    public void SetQuantity(long value) => quantity = (int)value;
}
