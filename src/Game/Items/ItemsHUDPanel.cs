namespace Solvane.Game.Items;

/// <summary>The button of the inventory, with the number of items that came since the player last looked.</summary>
public sealed class ItemsHUDPanel : Component
{
    [Wired] private CountBadge badge = null!;

    private int previousItemCount;
    private int counterValue;

    private static Inventory? Inventory => Player.GetCurrentPlayer()?.Inventory;

    /// <summary>The inventory calls it when it opens.</summary>
    public void ResetNewItemCount() => Begin();

    protected override void HandleStarted()
    {
        Begin();
        this.ListenAlways(() => Inventory?.InventoryEvent, (_, args) => OnInventoryEvent(args));
    }

    private void Begin()
    {
        (previousItemCount, counterValue) = (Inventory?.GetItemCount() ?? 0, 0);
        badge.SetValue(0);
    }

    private void OnInventoryEvent(InventoryEventArgs args)
    {
        if (args.eventType == InventoryEventType.InventoryInit)
        {
            Begin();
            return;
        }

        int count = Inventory?.GetItemCount() ?? 0;
        counterValue += Math.Max(count - previousItemCount, 0);
        previousItemCount = count;
        badge.SetValue(counterValue, isCappedLow: true);
    }
}
