namespace Solvane.Game.Items;

/// <summary>The button of the inventory, with the number of items that came since the player last looked.</summary>
public sealed class ItemsHUDPanel : Component
{
    private const float Swollen = 1.2f;
    private const float SwellSeconds = 0.08f;
    private const float RestSeconds = 0.2f;

    [Wired] private CountBadge badge = null!;

    private int previousItemCount;
    private int counterValue;

    private static Inventory? Inventory => Player.GetCurrentPlayer()?.Inventory;

    /// <summary>The inventory calls it when it opens.</summary>
    public void ResetNewItemCount() => Begin();

    /// <summary>An item is flying here: the button swells when it lands.</summary>
    public void Expect(float seconds) => new Sequence()
        .Append(Transform.ScaleTo(Swollen, SwellSeconds).Eased(Ease.OutQuad))
        .Append(Transform.ScaleTo(1, RestSeconds).Eased(Ease.InOutSine))
        .Delay(seconds)
        .BindTo(Object);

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
