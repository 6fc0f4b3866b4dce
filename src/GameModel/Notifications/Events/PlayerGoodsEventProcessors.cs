/*
 * Brings pushed caches, rewards, purchases, sales, buffs and shop goods to the signed-in player.
 * PlayerEventProcessor calls Apply only with a player and an event of the matching type, so what
 * is left to check here is whether the payload could be read. Without a payload the player's state
 * stays as it was. Where state changes and listeners are told, the change comes first, so that a
 * handler finds the new state on the player.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The alliance's spoils reach each of its members.</summary>
public sealed class PlayerCacheEventProcessor : PlayerEventProcessor<NetworkPlayerCacheEvent>
{
    private const string Received = "alliance_spoils_counter";

    protected override void Apply(Player player, NetworkPlayerCacheEvent pushed)
    {
        if (pushed.cache is not { } cache)
            return;
        // A stackable cache joins the one of the same subtype that the player holds; the first of
        // its subtype, or one that does not stack, gets an entry of its own. The event below
        // carries the cache that arrived, not the merged stack.
        if (cache.Stackable && player.caches.Get(cache.subtype) is { } held)
            held.MergeCache(cache);
        else
            player.caches.Add(cache);
        CacheRefreshTask.AskAfterArrival();
        SessionCounterUtils.Adjust(Received, 1);
        CorePlayerEvents.FireAllianceEvent(new AllianceCacheEventArgs(player.NetworkAlliance, AllianceEventType.CacheReceived, cache));
    }
}

public sealed class PlayerRewardEventProcessor : PlayerEventProcessor<NetworkPlayerRewardEvent>
{
    protected override void Apply(Player player, NetworkPlayerRewardEvent pushed)
    {
        if (pushed.reward is not { } reward)
        {
            LogUtils.LogWarning("Reward event processor triggered, but no reward.");
            return;
        }
        player.Controller?.GrantReward(reward, RewardSource.Unknown);
        CorePlayerEvents.FirePlayerRewardEvent(new PlayerRewardLiteralEventArgs(reward, pushed.rewardSource));
    }
}

/// <summary>A purchase has gone through. The goods come as an inbox entry of their own.</summary>
public sealed class PlayerPurchaseEventProcessor : PlayerEventProcessor<NetworkPlayerPurchaseEvent>
{
    protected override void Apply(Player player, NetworkPlayerPurchaseEvent pushed)
    {
        LogUtils.Log("Player purchase event received");
        if (pushed.purchase is { } purchase)
            SharedPlayerUtils.Raise(hub => hub.InvokePlayerPurchaseEvent(new PlayerPurchaseEventArgs(purchase)));
        else
            LogUtils.LogWarning("Purchase event processor triggered, but no purchase.");
    }
}

public sealed class PlayerSaleEventProcessor : PlayerEventProcessor<NetworkPlayerSaleEvent>
{
    protected override void Apply(Player player, NetworkPlayerSaleEvent pushed)
    {
        if (pushed.saleReceived is { } sale)
            player.AddSale(sale);
    }
}

public sealed class PlayerBuffEventProcessor : PlayerEventProcessor<NetworkPlayerBuffEvent>
{
    protected override void Apply(Player player, NetworkPlayerBuffEvent pushed)
    {
        if (pushed.buffMold is not { } buff)
        {
            LogUtils.LogError("Missing buff");
            return;
        }
        // This check and the next one only report; the server's buff is added in either case.
        if (buff.duration < 1)
            LogUtils.LogError("Buff doesn't have duration");
        if (TimerManager.GetServerTimeSeconds() >= buff.expire_ts)
            LogUtils.LogError("Buff was already expired: " + buff.subtype);
        // Has to come before AddBuff, since it removes by subtype and source, which the new buff
        // shares with the old one.
        if (pushed.replace)
            player.BuffManager.RemoveBuff(buff.subtype, (BuffSourceType)buff.source);
        player.BuffManager.AddBuff(buff, 1);
    }
}

/// <summary>The shop has new goods.</summary>
public sealed class PlayerRegenerateSupplyShopEventProcessor : PlayerEventProcessor<NetworkPlayerRegenerateSupplyShopEvent>
{
    protected override void Apply(Player player, NetworkPlayerRegenerateSupplyShopEvent pushed)
    {
        if (pushed.bundle is not { } bundle)
        {
            LogUtils.LogError("Regenerate Supply Shop: Supply Shop Bundle is null.");
            return;
        }
        LogUtils.Log("Supply Shop regenerated: " + bundle.Bundle);
        // The shop is resolved before anything is assigned, so a failure leaves the player with
        // the former bundle and shop as a pair.
        if ((SupplyShop?)MoldManager.Get()?.GetMold<SupplyShopMold>(bundle.Bundle) is not { } shop)
        {
            LogUtils.LogError("Regenerate Supply Shop: Supply Shop is null.");
            return;
        }

        (string? Subtype, long NextReset) old = (player.SupplyShop?.subtype, player.SupplyShop?.NextResetTime ?? 0);
        (player.SupplyShopBundle, player.SupplyShop) = (bundle, shop);
        // Runs after the new shop is assigned and before the comparison, which reads the shop's
        // NextResetTime.
        player.Controller?.GetSupplyShopController().UpdateNextResetTime(player);
        // The old values were copied before the assignment. A player without a shop had (null, 0),
        // which differs from a shop with a subtype, so the first shop counts as a change.
        bool hasChanged = old != (shop.subtype, shop.NextResetTime);
        CorePlayerEvents.FireSupplyShopEvent(new SupplyShopEventArgs(shop, bundle, SupplyShopEventType.RefreshComplete, hasChanged));
    }
}
