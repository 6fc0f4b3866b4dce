namespace Solvane.Game.Items;

/// <summary>The button of the inventory, with the number of items that came since the player last looked.</summary>
public sealed class ItemsHUDPanel : Component
{
    private const float Swollen = 1.2f;
    private const float SwellSeconds = 0.08f;
    private const float RestSeconds = 0.2f;

    [Wired] private CountBadge badge = null!;

    /// <summary>So many were new already when the player last looked, and still are.</summary>
    private int passedOver;

    public ItemsHUDPanel() => this.Follow(() => NewItems?.OnStateChanged, Refresh);

    private static InventoryItemHandler? NewItems => Player.GetCurrentPlayer()?.Controller?.GetInventoryItemHandler();

    /// <summary>The inventory calls it when it opens.</summary>
    public void ResetNewItemCount()
    {
        passedOver = int.MaxValue;
        Refresh();
    }

    /// <summary>An item is flying here: the button swells when it lands.</summary>
    public void Expect(float seconds) => new Sequence()
        .Append(Transform.ScaleTo(Swollen, SwellSeconds).Eased(Ease.OutQuad))
        .Append(Transform.ScaleTo(1, RestSeconds).Eased(Ease.InOutSine))
        .Delay(seconds)
        .BindTo(Object);

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        int count = NewItems?.CountNew() ?? 0;
        passedOver = Math.Min(passedOver, count);
        badge.SetValue(count - passedOver, isCappedLow: true);
    }
}
