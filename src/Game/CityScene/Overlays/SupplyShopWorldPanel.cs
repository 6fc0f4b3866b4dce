namespace Solvane.Game.CityScene;

/// <summary>Shows that the supply shop has new goods.</summary>
public sealed class SupplyShopWorldPanel : Component
{
    [Wired] private UIRect sign = null!;

    public SupplyShopWorldPanel() => this.Follow(hub => hub.SupplyShopEvent, Refresh);

    protected override void HandleEnabled() => Refresh();

    private void Refresh() => sign.Object.SetActive(NewSupplies.AreWaiting);
}
