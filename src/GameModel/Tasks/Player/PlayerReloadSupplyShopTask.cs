/*
 * Puts the shop and its bundle into the player, has the controller update the reset time, and then
 * tells listeners whether the shop is another one than before.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches what the supply shop offers now.</summary>
public sealed class PlayerReloadSupplyShopTask() : PlayerReloadTask("_supply_shop", "_supply_shop_bundle")
{
    protected override void Replace(Player player, JsonData? result)
    {
        // Taken before the shop is replaced, since the comparison below needs the old subtype and
        // reset time. No shop counts as (null, 0).
        var before = (player.SupplyShop?.subtype, player.SupplyShop?.NextResetTime ?? 0);
        if (Read<SupplyShopMold>(result.Get("_supply_shop")) is { } shop)
            player.SupplyShop = (SupplyShop)shop;
        if (Read<SupplyShopBundleMold>(result.Get("_supply_shop_bundle")) is { } bundle)
            player.SupplyShopBundle = (SupplyShopBundle)bundle;
        player.Controller?.GetSupplyShopController().UpdateNextResetTime(player);

        bool refreshed = before != (player.SupplyShop?.subtype, player.SupplyShop?.NextResetTime ?? 0);
        var args = new SupplyShopEventArgs(player.SupplyShop, player.SupplyShopBundle, SupplyShopEventType.RefreshComplete, refreshed);
        SharedPlayerUtils.Raise(hub => hub.InvokeSupplyShopEvent(args));
    }
}
