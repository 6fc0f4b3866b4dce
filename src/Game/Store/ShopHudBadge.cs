namespace Solvane.Game.Store;

/// <summary>Marks the HUD's button of the shop while the free chest waits there.</summary>
public sealed class ShopHudBadge : Component
{
    [Wired] private CountBadge badge = null!;

    public ShopHudBadge()
    {
        this.Follow(hub => hub.PurchasableRewardEvent, Refresh);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Refresh);
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh() => badge.SetDot(ShopPurchasableRewardComponent.FindReady() != null);
}
