/*
 * Times the reloads of the battle passes and collects rewards left over from passes that have
 * ended. Track supplies the delay for the timers of the base class. CheckPastPasses runs some time
 * after Begin and again on certain pass events; for each past pass, ClaimLeftRewards finds the
 * tiers reached, and Claim requests and grants the untaken ones of one track.
 */
namespace Solvane.ClientCore.TimedContent;

/// <summary>Keeps the battle passes current, and claims what the player has earned but not taken when one ends.</summary>
public class BattlePassManager : ContestManager
{
    private const float PastPassesDelay = 30;

    private readonly BattlePassTracker tracker = new();

    public BattlePassManager() => this.Listen(hub => hub.BattlePassEvent, OnBattlePassEvent);

    protected override void Begin()
    {
        TrackAndSchedule();
        // Comes after TrackAndSchedule, because scheduling a reload begins with CancelAll.
        Schedule("CheckPastPasses", PastPassesDelay, CheckPastPasses);
    }

    protected override float? Track()
    {
        tracker.UpdateBattlePasses(fireEvents: true);
        if (Player.GetCurrentPlayer()?.battlePasses is not { } passes)
            return null;
        long nextStart = SecondsUntilFirst(passes.futureBattlePasses.Select(pass => pass.StartTime));
        long nextEnd = SecondsUntilFirst(passes.activeBattlePasses.Select(pass => pass.EndTime));
        // With an end in 300 seconds and a start in 600, the delay is 300 to 420 seconds; were the
        // start first, the random part would reach only 60. The cap of a day also tames the huge
        // value that stands for "no such moment".
        float delay = RandomUpTo(nextEnd < nextStart ? 120 : 60) + Math.Min(Math.Min(nextStart, nextEnd), CommonTimeUtils.SecondsPerDay);
        LogUtils.Log($"Refreshing battlepasses in {TimeUtils.GetTimeRemaining((long)delay)} fireEvent = True");
        return delay;
    }

    protected override BaseTask CreateReloadTask() => new BattlePassRefreshTask();

    /// <summary>Hears what a pass that has ended has paid, on both tracks together.</summary>
    protected virtual void OnEndedPassRewardsClaimed(BattlePass battlePass, IReadOnlyList<Reward> rewardsClaimed)
    {
    }

    // What has ended by the device's clock may still run for the server. It pays once its own lists call it over.
    private void OnBattlePassEvent(object? sender, BattlePassEventArgs args)
    {
        if (args.EventType is BattlePassEventType.BattlepassEnded or BattlePassEventType.Reloaded or BattlePassEventType.UnlockedPremium)
            CheckPastPasses();
    }

    private void CheckPastPasses() => BaseTask.GiveUnattended(() =>
    {
        // Loops over a copy, so that claiming may change the list meanwhile.
        foreach (BattlePass pass in Player.GetCurrentPlayer()?.GetPastBattlePasses()?.ToArray() ?? [])
            ClaimLeftRewards(pass);
    });

    private void ClaimLeftRewards(BattlePass ended)
    {
        if (TimerManager.GetServerTimeSeconds() - ended.EndTime > ServerConfigKeys.PastPassSeconds.Value)
        {
            LogUtils.Log($"BattlePass [ID: {ended.UniqueId}] claim period expired, rewards can no longer be claimed");
            return;
        }
        if (Player.GetCurrentPlayer() is not { } player || player.GetBattlePassContrib(ended.UniqueId) is not { } contrib)
            return;
        // Counts from the lowest tier and stops at the first one out of reach: thresholds of 0,
        // 100 and 250 with 120 points give 2.
        int reached = ended.tiers.TakeWhile(tier => contrib.Points >= tier.PointsRequired).Count();
        List<Reward> paid =
        [
            .. Claim(player, ended, premium: false, contrib.ClaimedTier, reached),
            .. contrib.Premium ? Claim(player, ended, premium: true, contrib.ClaimedPremiumTier, reached) : [],
        ];
        if (paid.Count > 0)
            OnEndedPassRewardsClaimed(ended, paid);
    }

    private static List<Reward> Claim(Player player, BattlePass pass, bool premium, int claimed, int reached)
    {
        // Both numbers are counts of tiers. With 2 claimed and 5 reached, the task asks for 3, and
        // the tiers at index 2, 3 and 4 are granted below. If the task does not execute, nothing
        // is granted.
        if (claimed >= reached || !new MultiCollectBattlePassTierTask(pass.UniqueId, premium, reached - claimed).Execute())
            return [];
        // OfType also drops the tiers that have no reward on this track.
        List<Reward> rewards =
            [.. pass.tiers[claimed..reached].Select(tier => premium ? tier.PremiumReward : tier.Reward).OfType<Reward>()];
        rewards.ForEach(reward => player.Controller?.GrantReward(reward, RewardSource.BattlePassTier));
        return rewards;
    }
}
