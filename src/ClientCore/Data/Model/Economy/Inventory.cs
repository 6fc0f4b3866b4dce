namespace Solvane.ClientCore.Data;

/// <summary>A player's items, one entry for each subtype and level.</summary>
public partial class Inventory
{
    private readonly List<Item> items = [];

    public EventSlot<InventoryEventArgs> InventoryEvent { get; } = new();

    public Item? Get(string subtype) => throw new NotImplementedException();

    public Item? Get(string subtype, int level) => throw new NotImplementedException();

    public List<Item> GetAll(string subtype) => throw new NotImplementedException();

    public Item? GetHighestLevel(string subtype) => throw new NotImplementedException();

    /// <summary>How many are held, whatever their level.</summary>
    public int Quantity(string subtype) => throw new NotImplementedException();

    public int GetItemCount() => throw new NotImplementedException();

    /// <summary>How many the player owns, those that cities and heroes wear included.</summary>
    public int GetQuantityAll(string subtype) => throw new NotImplementedException();

    public int GetCityEquippedQuantity(string subtype, int level) => throw new NotImplementedException();

    public int GetHeroEquippedQuantity(string subtype, int level) => throw new NotImplementedException();

    public bool HasItem(string subtype) => throw new NotImplementedException();

    public bool HasItem(string subtype, long quantity) => throw new NotImplementedException();

    public bool HasItem(string subtype, int quantity, int level) => throw new NotImplementedException();

    public List<Item> GetAllItemsByCategory(string categorySubtype) => throw new NotImplementedException();

    public List<Item> GetGearItemsBySlotSubstype(string slotSubtype) => throw new NotImplementedException();

    public static List<Item> SortItemsByRarity(List<Item> list) => throw new NotImplementedException();

    public IReadOnlyList<Item> GetItems() => items;

    public void AddItems(ItemMold[]? molds) => GameData.CopyArrayToList(molds, items);

    public void Add(Item item) => throw new NotImplementedException();

    public Item? AddItem(string subtype, int quantity, bool ignoreMax) => AddItem(subtype, quantity, 0, ignoreMax);

    /// <summary>Adds as many as the player may hold; null, and nothing added, when there is no room.</summary>
    public Item? AddItem(string subtype, int quantity, int level, bool ignoreMax) => throw new NotImplementedException();

    /// <summary>Takes from the entry of exactly this level. Taking more than it holds empties it, so ask <see cref="HasItem(string, int, int)"/> first.</summary>
    public bool TakeItem(
        string subtype,
        int quantity,
        ActionType action = ActionType.Default,
        ActionLocation location = ActionLocation.Default,
        object? usingObject = null,
        int level = 0) => throw new NotImplementedException();

    /// <summary>Takes whatever the level; what was taken stays taken when there is not enough.</summary>
    public bool Subtract(
        string subtype,
        int quantity,
        ActionType action = ActionType.Default,
        ActionLocation location = ActionLocation.Default,
        object? usingObject = null) => throw new NotImplementedException();

    public void TakeAllItems(string subtype) => throw new NotImplementedException();
}
