namespace Solvane.Game.Missions;

/// <summary>Tells what the season has paid. It does so by itself, wherever the player is.</summary>
[LanguageKeys]
public sealed class SeasonManager : BattlePassManager
{
    private const string Paid = "season_paid";

    protected override void OnEndedPassRewardsClaimed(BattlePass battlePass, IReadOnlyList<Reward> rewardsClaimed) =>
        ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(RewardLines.Of(rewardsClaimed), Paid));
}
