namespace Solvane.GameModel.Rules;

/// <summary>Knows which items the player has not looked at yet. Each session starts with none.</summary>
/// <param name="ignoredCategories">The subtypes of the categories whose items are never marked.</param>
public sealed class InventoryItemHandler(params string[] ignoredCategories) : IController<Player>
{
    /// <summary>How many of each kind, and how many the player has in all.</summary>
    private readonly Dictionary<(string Subtype, int Level), (int Count, int Held)> newItems = [];
    private Player? player;
    private bool buffering;

    /// <summary>There are more or fewer new items; told once a frame at most.</summary>
    public EventSlot<EventArgs?> OnStateChanged { get; } = new();

    public void Attach(Player target)
    {
        player = target;
        target.Inventory.InventoryEvent.Add(OnInventoryEvent);
    }

    public void Detach()
    {
        player?.Inventory.InventoryEvent.Remove(OnInventoryEvent);
        player = null;
        buffering = false;
    }

    public bool IsNewItem(string subtype, int level) => newItems.ContainsKey((subtype, level));

    /// <summary>How many of a kind the player has not looked at yet.</summary>
    public int CountNew(string subtype, int level) => newItems.GetValueOrDefault((subtype, level)).Count;

    /// <inheritdoc cref="CountNew(string, int)"/>
    public int CountNew() => newItems.Values.Sum(one => one.Count);

    /// <summary>Each piece of a kind by itself, and whether it is new. The new ones come first.</summary>
    public static IEnumerable<(Item Piece, bool IsNew)> Split(Item kind, int newPieces) =>
        Enumerable.Range(1, kind.Quantity).Select(number => (kind, number <= newPieces));

    public void ItemSeen(string subtype, int level) => SetNew((subtype, level), 0);

    private void OnInventoryEvent(object? sender, InventoryEventArgs args)
    {
        if (args.itemSubtype is not { } subtype)
        {
            // The server has told what the player really has. What has gone was refused, so it was new.
            foreach (var (known, (fresh, held)) in newItems.ToArray())
                SetNew(known, fresh - Math.Max(0, held - CountHeld(known)));
            return;
        }

        (string, int) kind = (subtype, args.itemLevel);
        int count = newItems.GetValueOrDefault(kind).Count;
        if (args is { eventType: InventoryEventType.ItemAdded, IsKnown: false }
            && MoldManager.Get()?.GetMold<ItemMold>(subtype)?.category is { } category && !ignoredCategories.Contains(category.subtype))
            count += args.itemQuantity;
        SetNew(kind, count);
    }

    private void SetNew((string Subtype, int Level) kind, int count)
    {
        // What the player has used is no news any more.
        int held = CountHeld(kind);
        count = Math.Min(count, held);
        int before = newItems.GetValueOrDefault(kind).Count;
        if (count > 0)
            newItems[kind] = (count, held);
        else
            newItems.Remove(kind);
        if (Math.Max(0, count) != before)
            TellOnce();
    }

    private int CountHeld((string Subtype, int Level) kind) => player?.Inventory.Get(kind.Subtype, kind.Level)?.Quantity ?? 0;

    private void TellOnce()
    {
        if (buffering)
            return;
        buffering = true;
        MessageQueue.InvokeAction(() =>
        {
            buffering = false;
            OnStateChanged.Post(this, null);
        });
    }
}
