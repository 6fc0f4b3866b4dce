/*
 * Shows today's daily reward, the first epic period reward and one casino prize, all from the
 * player's own lists.
 */
namespace Solvane.Game.Gallery;

/// <summary>What waits for the player every day.</summary>
internal sealed class RewardSamples : WindowSamples
{
    public RewardSamples()
    {
        Add<DailyRewardPanel>((window, player) => window.Show(player.dailyRewards[player.GetDailyRewardIndex()]));
        Add<PeriodicRewardPanel>((window, player) => window.Init(player.GetEpicPeriodRewards()![0], epic: true));
        // The player needs at least five spin rewards, as this takes the fifth.
        Add<CasinoRewardPanel>((window, player) => window.Init(player.spinRewards[4].Reward!));
    }
}
