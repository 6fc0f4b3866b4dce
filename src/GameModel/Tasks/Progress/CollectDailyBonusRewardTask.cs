/*
 * Finds the reward named by the player's BonusDailyReward, grants it, notes the server's time as
 * the last collection and raises a pledge event with the reward.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Collects the bonus that a purchase brings for some days.</summary>
public sealed class CollectDailyBonusRewardTask : BaseTask
{
    /// <summary>
    /// The controller is required here because OnExecute uses it without a check.
    /// </summary>
    public override bool Validate() => Player.GetCurrentPlayer() is { Controller: not null } player && player.CanCollectBonusReward();

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        // Checked before anything is granted: without a mold the task returns false, and the last
        // collection time stays unchanged.
        if (MoldManager.Get()?.FindMold<RewardMold>(player.BonusDailyReward!) is not { } template)
        {
            LogUtils.LogError($"Reward mold: {player.BonusDailyReward} could not be found!");
            return false;
        }

        var reward = (Reward)template;
        player.Controller!.GrantReward(reward, RewardSource.BonusDailyReward);
        player.LastBonusDailyTime = TimerManager.GetServerTimeSeconds();
        SharedPlayerUtils.Raise(hub => hub.InvokePledgeEvent(new PledgeRewardEventArgs(PledgeEventType.Claimed, reward)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.CollectDailyBonus).Build();
}
