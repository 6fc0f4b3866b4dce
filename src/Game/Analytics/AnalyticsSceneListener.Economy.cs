/*
 * Reports item use, purchases, rewards and the premium shop. Start in the other half of the class
 * subscribes these handlers; each narrows the event by its type and fields, then calls the
 * matching method of Manager. Events that match no case are passed over in silence.
 */
namespace Solvane.Game.Analytics;

/// <content>What the player buys, uses and is given.</content>
public sealed partial class AnalyticsSceneListener
{
    private void OnItemEvent(object? sender, ItemEventArgs args)
    {
        if (IsDestroyed)
            return;
        switch (args)
        {
            case UseItemEventArgs { eventType: ItemEventType.Use } used:
                Manager?.SendItemUse(used.itemSubtype, used.quantity);
                break;
            case UseItemEventArgs { eventType: ItemEventType.UseMarch } used:
                Manager?.SendMarchItem(used.itemSubtype);
                break;
            case UseRewardItemEventArgs { eventType: ItemEventType.UseWithReward } used:
                // The item's own subtype comes first; the one in the event serves when there is no
                // item.
                Manager?.SendItemUse(used.item?.subtype ?? used.itemSubtype, used.quantity);
                break;
            case BuyItemEventArgs { eventType: ItemEventType.BuySuccess } bought:
                OnItemBought(bought);
                break;
            case PlayerRenameEventArgs { itemSubtype: { } item }:
                Manager?.SendPlayerRename(item);
                break;
        }
    }

    /// <summary>Only what was paid in premium currency counts.</summary>
    private static void OnItemBought(BuyItemEventArgs bought)
    {
        // Crafting, the supply shop and subtypes without a mold are left out before any price is
        // looked up.
        if (bought.actionType == ActionType.Craft || bought.location == ActionLocation.SupplyShop
            || MoldManager.Get()?.FindMold<ItemMold>(bought.itemSubtype) is not { } item)
            return;
        // Looks only at the cost entry the player chose by index. If it has no premium part,
        // premium is null and nothing is sent.
        CostMold? premium = item.GetCosts(bought.costIndex)?.FirstOrDefault(
            cost => cost.target_subtype == SharedCurrencyDefines.PremiumCurrencySubtype);
        if (premium != null)
            Manager?.SendUserPurchase(item, (int)premium.quantity, bought.quantity);
    }

    private void OnPlayerRewardEvent(object? sender, PlayerRewardEventArgs args)
    {
        if (IsDestroyed)
            return;
        if (args is PlayerRewardCurrencyEventArgs currency)
        {
            Manager?.SendCurrencyGiven(currency.subtype, currency.quantity);
            // A friend's gift is reported twice on purpose of the two measures: 40 collected goes
            // out as 40 of that currency and as 40 from friends.
            if (currency.rewardSource == RewardSource.FriendCollect)
                Manager?.SendFriendCollected(currency.quantity);
        }

        // The cases below need the reward itself, so an event without one ends here.
        if (args is not PlayerRewardLiteralEventArgs { type: PlayerRewardEventType.Literal, reward: { } reward })
            return;
        switch (args.rewardSource)
        {
            case RewardSource.DailyReward:
                Manager?.SendDailyRewardCollected(reward);
                break;
            case RewardSource.PeriodicReward:
                Manager?.SendPeriodicRewardCollected(reward);
                break;
            case RewardSource.ResourceReward:
                Manager?.SendShardCollect(reward);
                break;
            case RewardSource.PurchasableReward:
                Manager?.SendPurchasableRewardCollected(reward);
                break;
        }
    }

    private void OnPremiumShopEvent(object? sender, PremiumShopEventArgs args)
    {
        if (IsDestroyed)
            return;
        // Opening is told by the type field, the other two by the class of the event.
        if (args.type == PremiumShopEventTypes.OpenShop)
            Manager?.SendPremiumShopOpened();
        else if (args is PremiumPurchaseStartedEventArgs started)
            Manager?.SendPremiumPurchaseStarted(started.purchaseSubtype, started.productId, started.purchaseSource);
        else if (args is PurchasingResultEventArgs result)
            Manager?.SendPremiumPurchasingResult(result);
    }
}
