/*
 * Claims several tiers at once on the free or the premium track. Validate checks the claim window,
 * the premium right and the tiers left; OnExecute then advances the local count, announces the
 * claim and raises a counter. Both read progress through Claimed, which picks the track.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Claims the next tiers of a battle pass on one of its two tracks. Whoever runs it grants what they hold.</summary>
public sealed class MultiCollectBattlePassTierTask(long battlePassUid, bool premium, int quantity) : BaseTask
{
    private const string TiersCollected = "battle_pass_tiers_collected";

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetBattlePass(battlePassUid) is not { } pass)
            return false;
        // A pass that is no longer active stays claimable until more than PastPassSeconds have
        // gone by since its EndTime; at exactly that many it is still open.
        bool isOver = player.GetActiveBattlePass(battlePassUid) == null
            && TimerManager.GetServerTimeSeconds() - pass.EndTime > ServerConfigKeys.PastPassSeconds.Value;
        // With 30 tiers and 27 claimed, a quantity of 3 passes and 4 does not.
        return !isOver
            && player.GetBattlePassContrib(battlePassUid) is { } contrib
            && (!premium || contrib.Premium)
            && quantity <= pass.tiers.Count - Claimed(contrib);
    }

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player
            || player.GetBattlePass(battlePassUid) is not { } pass
            || player.GetBattlePassContrib(battlePassUid) is not { } contrib
            || SharedPlayerUtils.GetPlayerEvents() is not { } hub)
            return false;
        if (premium)
            contrib.ClaimedPremiumTier += quantity;
        else
            contrib.ClaimedTier += quantity;
        // Claimed now includes the new tiers, so the last one sits one below it: going from 27 to
        // 30 gives index 29. The event carries only that tier's reward, even when several were
        // claimed.
        BattlePassTier? last = pass.tiers.At(Claimed(contrib) - 1);
        hub.InvokeBattlePassEvent(new BattlePassTierClaimedEventArgs(pass, premium ? last?.PremiumReward : last?.Reward, contrib));
        player.AdjustCounter(TiersCollected, quantity);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.BattlePass(premium ? WireWords.CollectTierMultiplePremium : WireWords.CollectTierMultiple)
            .Add(WireWords.BattlePassUid, battlePassUid).Add(WireWords.Quantity, quantity).Build();

    private int Claimed(BattlePassContrib contrib) => premium ? contrib.ClaimedPremiumTier : contrib.ClaimedTier;
}
