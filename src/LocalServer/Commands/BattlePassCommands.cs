/*
 * Collects rewards of a season's tiers, several at a time. The base class does all the work, and
 * the two subclasses only choose the verb and the track, free or premium, each of which has its
 * own count of claimed tiers.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Pays for the next tiers of a season that the player has reached, on one of its two tracks.</summary>
public abstract class BattlePassCollect(string verb, bool premium) : PlayerCommand
{
    public sealed override string Path => CommandInterface.BattlePass + verb;

    protected sealed override ServerReply Handle(CommandCall call, Player player)
    {
        BattlePass pass = Known(player.GetBattlePass(call.Parameters.Long(WireWords.BattlePassUid)), "battle pass");
        BattlePassContrib contrib = Known(player.GetBattlePassContrib(pass.UniqueId), "part in the season");
        int quantity = ReadQuantity(call);
        // With 3 tiers claimed and a quantity of 2, this takes the fourth and fifth. The array is
        // filled before the task runs, so a change to the claimed count cannot shift which rewards
        // are granted.
        BattlePassTier[] due = [.. pass.tiers.Skip(premium ? contrib.ClaimedPremiumTier : contrib.ClaimedTier).Take(quantity)];
        if (due.Any(tier => contrib.Points < tier.PointsRequired))
            return OutOfStep("The player has not come so far in the season.");
        ServerReply reply = Do(new MultiCollectBattlePassTierTask(pass.UniqueId, premium, quantity));
        if (reply.IsSuccess)
        {
            // OfType drops tiers that have no reward on this track.
            foreach (Reward reward in due.Select(tier => premium ? tier.PremiumReward : tier.Reward).OfType<Reward>())
                player.Controller!.GrantReward(reward, RewardSource.BattlePassTier);
        }

        return reply;
    }
}

public sealed class BattlePassCollectTiers() : BattlePassCollect(WireWords.CollectTierMultiple, premium: false);

public sealed class BattlePassCollectPremiumTiers() : BattlePassCollect(WireWords.CollectTierMultiplePremium, premium: true);
