/*
 * Buys an offer for the current player and applies the whole purchase locally in OnExecute: costs,
 * count, reward and trial progress, then the events. The command sends just the offer's subtype.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Buys an offer that is paid in the game's own currencies, or is free, and can be had so many times.</summary>
/// <param name="purchasableRewardSubtype">The offer.</param>
/// <param name="location">Where the player bought it.</param>
public sealed class PurchasableRewardTask(string purchasableRewardSubtype, ActionLocation location) : BaseTask
{
    public PurchasableRewardTask(PurchasableReward purchasableReward, ActionLocation location)
        : this(purchasableReward.subtype, location)
    {
    }

    /// <summary>
    /// A Limit of 0 means no limit. With a Limit of 3, an offer bought twice passes and one bought
    /// three times does not.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.purchasableRewards.Get(purchasableRewardSubtype) is { } offer
        && (offer.Limit == 0 || offer.Purchased < offer.Limit)
        && SharedUpgradeUtils.ValidateCosts(player, offer.costs, fireEvents: false);

    protected override bool OnExecute()
    {
        // An offer without a reward is turned down before the costs are deducted, so the player
        // does not pay for nothing.
        if (Player.GetCurrentPlayer() is not { Controller: { } controller } player
            || player.purchasableRewards.Get(purchasableRewardSubtype) is not { Reward: { } reward } offer)
            return false;
        SharedUpgradeUtils.DeductCosts(player, offer.costs, ActionType.Buy, location, player, 1);
        // Validate compares this count with Limit, so the next purchase is checked against the new
        // number.
        offer.Purchased++;
        controller.GrantReward(reward, RewardSource.PurchasableReward);
        player.AddTrialProgress(TrialSource.PurchasableReward, 1);
        // Raised last, so that handlers find the costs, the count and the reward already applied.
        SharedPlayerUtils.Raise(hub =>
        {
            hub.InvokePurchasableRewardEvent(new PurchasableRewardEventArgs(null, PurchasableRewardEventType.Claimed));
            hub.InvokePlayerRewardEvent(new PlayerRewardLiteralEventArgs(reward, RewardSource.PurchasableReward));
        });
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.PurchasableReward)
            .Add(WireWords.PurchasableRewardSubtype, purchasableRewardSubtype).Recoverable().Build();
}
