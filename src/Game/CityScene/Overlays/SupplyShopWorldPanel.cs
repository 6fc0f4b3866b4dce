namespace Solvane.Game.CityScene;

/// <summary>Shows that the supply shop has new goods.</summary>
public sealed class SupplyShopWorldPanel : Component
{
    [Wired] private UIRect sign = null!;

    public SupplyShopWorldPanel() => this.Listen(hub => hub.SupplyShopEvent, (_, args) =>
    {
        if (args.EventType is SupplyShopEventType.RefreshComplete or SupplyShopEventType.ShopOpened)
            sign.Object.SetActive(args.EventType == SupplyShopEventType.RefreshComplete);
    });
}
