/*
 * Shows a found reward as a list of rows and keeps it until the window is disabled, when
 * GrantReward hands it to the player. Init and HandleDisabled both go through GrantReward, which
 * does nothing when no reward is held.
 */
namespace Solvane.Game.Rewards;

/// <summary>What a saucer had on board. The player has it once the window closes, however that happens.</summary>
public sealed class PeriodicRewardPanel : WindowPanel
{
    [Wired] private Image ufoImage = null!;
    [Wired] private UIRect rewardTransform = null!;
    [Wired] private RewardItemPanel rewardPanel = null!;
    [Wired] private Sprite? epicUfoSprite;
    [Wired] private Sprite? ufoSprite;

    private readonly RowList<RewardItemPanel, RewardLine> rewardList = new();
    /// <summary>
    /// Null means that nothing is owed to the player.
    /// </summary>
    private Reward? reward;

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    public void Init(Reward found, bool epic)
    {
        // A reward still held from an earlier call is granted first; overwriting it would lose it.
        GrantReward();
        reward = found;
        ufoImage.Sprite = epic ? epicUfoSprite : ufoSprite;
        rewardList.Fill(
            rewardTransform, rewardPanel, RewardLines.Of(found).Order(RewardKind.HeroXp, RewardKind.Currency, RewardKind.Item), (
                row, line) =>
                row.Init(line.SpriteName, line.NameAndQuantity, line.Details));
    }

    protected override void HandleDisabled()
    {
        GrantReward();
        UIController.Part<PeriodicRewardHUDPanel>()?.Refresh();
    }

    private void GrantReward()
    {
        if (reward is not { } found)
            return;
        // Cleared before the grant, so a further call cannot hand out the same reward twice.
        reward = null;
        Player.GetCurrentPlayer()?.Controller?.GrantReward(found, RewardSource.PeriodicReward);
    }

    private void CollectOnClick() => ActivityManager.Close(false);
}
