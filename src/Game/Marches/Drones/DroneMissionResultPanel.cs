/*
 * Shows how a drone mission ended, on one of two pages. The caller fills it through InitSuccess or
 * InitFailure before opening it; both end in ShowSuccess, which keeps exactly one page active.
 */
namespace Solvane.Game.Marches;

/// <summary>What the drone has brought home, or that it found nothing.</summary>
public sealed class DroneMissionResultPanel : WindowPanel
{
    [Wired] private UIRect missionSuccessPanel = null!;
    [Wired] private UIRect missionFailurePanel = null!;
    [Wired] private UIRect rewardPanel = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rewards = new();

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>Gives the player what was found, and shows it.</summary>
    public void InitSuccess(DroneMissionRewardContainer found)
    {
        Reward reward = found.CreateReward();
        // Granting is part of showing here, so InitSuccess must run once for each collected
        // reward. A second call with the same container would grant it again; ShowReward lists a
        // reward without granting it.
        Player.GetCurrentPlayer()?.Controller?.GrantReward(reward, RewardSource.Drone);
        ShowReward(reward);
    }

    public void InitFailure() => ShowSuccess(false);

    internal void ShowReward(Reward reward)
    {
        rewards.Fill(
            rewardPanel, rewardTemplate, RewardLines.Of(reward).Order(RewardKind.Currency, RewardKind.Item, RewardKind.Unit),
            (row, line) => row.Init(line));
        ShowSuccess(true);
    }

    private void ShowSuccess(bool isSuccess)
    {
        missionSuccessPanel.Object.SetActive(isSuccess);
        missionFailurePanel.Object.SetActive(!isSuccess);
    }
}
