namespace Solvane.GameModel.Data;

/// <summary>A player's items, one entry for each subtype and level.</summary>
/// <param name="owner">The player, whose cities and heroes wear some, too.</param>
public sealed partial class Inventory(Player owner)
{
    private readonly List<Item> items = [];

    public EventSlot<InventoryEventArgs> InventoryEvent { get; } = new();

    public IReadOnlyList<Item> GetItems() => items;

    /// <summary>Takes the items that come with the player, whatever the limits say.</summary>
    public void AddItems(ItemMold[]? molds)
    {
        if (molds == null)
            return;
        foreach (ItemMold mold in molds)
        {
            if (mold != null)
                items.AddStack(item => item.subtype == mold.subtype && item.Level == mold.level, mold.quantity, () => (Item)mold);
        }
        InventoryEvent.Post(this, new InventoryEventArgs(InventoryEventType.InventoryInit, this));
    }

    /// <summary>Holds from now on what another one does.</summary>
    public void Follow(Inventory known)
    {
        if (items.Follow(known.items, static (item, other) => item.subtype == other.subtype && item.Level == other.Level))
            InventoryEvent.Post(this, new InventoryEventArgs(InventoryEventType.InventoryInit, this));
    }

    public void Add(Item? item)
    {
        if (item == null)
            throw new ArgumentException("Unable to add item to player inventory");
        AddItem(item.subtype, item.Quantity, ignoreMax: true);
    }

    public Item? AddItem(string subtype, int quantity, bool ignoreMax) => AddItem(subtype, quantity, 0, ignoreMax);

    /// <summary>Adds as many as the player may hold; null, and nothing added, when there is no room.</summary>
    public Item? AddItem(string subtype, int quantity, int level, bool ignoreMax) =>
        AddItem(subtype, quantity, level, ignoreMax, isKnown: false);

    /// <summary>Adds what the player has had before: gear that the hero takes off, or an item that was not used after all.</summary>
    public void PutBack(string subtype, int quantity, int level = 0) => AddItem(subtype, quantity, level, ignoreMax: true, isKnown: true);

    /// <summary>
    /// Takes from the entry of exactly this level. Taking more than it holds empties it without a word to listeners,
    /// so ask <see cref="HasItem(string, int, int)"/> first.
    /// </summary>
    public bool TakeItem(
        string subtype,
        int quantity,
        ActionType action = ActionType.Default,
        ActionLocation location = ActionLocation.Default,
        object? usingObject = null,
        int level = 0)
    {
        if (Get(subtype, level) is not { } entry)
        {
            LogUtils.LogError($"Can't take item: {subtype} quantity: {quantity}");
            return false;
        }
        if (entry.Quantity < quantity)
        {
            LogUtils.LogError($"Can't take item: {subtype} q: {quantity} l: {level} inventory q: {entry.Quantity}");
            return items.Remove(entry);
        }
        if (entry.Quantity == quantity)
            items.Remove(entry);
        else
            entry.Quantity -= quantity;
        FireRemoved(subtype, quantity, level, action, location, usingObject);
        return true;
    }

    /// <summary>Takes whatever the level; what was taken stays taken when there is not enough.</summary>
    public bool Subtract(
        string subtype,
        int quantity,
        ActionType action = ActionType.Default,
        ActionLocation location = ActionLocation.Default,
        object? usingObject = null)
    {
        if (quantity == 0)
        {
            LogUtils.LogWarning("Attempting to subtract nothing: " + subtype);
            return true;
        }
        if (quantity < 0)
        {
            LogUtils.LogError("Quantity is less than zero");
            return false;
        }
        int taken = (int)items.TakeStack(item => item.subtype == subtype, quantity);
        if (taken > 0)
            FireRemoved(subtype, taken, 0, action, location, usingObject);
        if (taken < quantity)
            LogUtils.LogError($"Can't subtract item: {subtype} quantity: {quantity} taken: {taken}");
        return taken == quantity;
    }

    public void TakeAllItems(string subtype)
    {
        for (int i = items.Count - 1; i >= 0; i--)
        {
            Item item = items[i];
            if (item.subtype != subtype)
                continue;
            items.RemoveAt(i);
            FireRemoved(subtype, item.Quantity, item.Level, ActionType.Default, ActionLocation.Default, null);
        }
    }

    private Item? AddItem(string subtype, int quantity, int level, bool ignoreMax, bool isKnown)
    {
        ItemMold mold = MoldManager.Get()?.GetMold<ItemMold>(subtype)
            ?? throw new ArgumentException("Unable to create an item of subtype: " + subtype);
        int added = quantity;
        if (!ignoreMax && mold.max_quantity > 0)
        {
            int room = mold.max_quantity - GetQuantityAll(subtype);
            if (room <= 0)
                return null;
            added = Math.Min(quantity, room);
        }
        Item entry = items.AddStack(
            item => item.subtype == subtype && item.Level == level, added, () => new Item(mold) { Level = level });
        InventoryEvent.Post(
            this, new InventoryEventArgs(InventoryEventType.ItemAdded, this, subtype, quantity, level) { IsKnown = isKnown });
        return entry;
    }

    private void FireRemoved(string subtype, int quantity, int level, ActionType action, ActionLocation location, object? usingObject) =>
        InventoryEvent.Post(
            this, new InventoryEventArgs(InventoryEventType.ItemRemoved, this, subtype, quantity, level, action, location, usingObject));
}
