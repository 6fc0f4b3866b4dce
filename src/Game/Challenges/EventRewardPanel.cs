/*
 * Draws one tier of a challenge: SetChallenge turns the tier number into a heading and an icon,
 * and the reward into one row per line.
 */
namespace Solvane.Game.Challenges;

/// <summary>A tier of a challenge and what it pays.</summary>
public sealed class EventRewardPanel : Component
{
    [Wired] private Image iconSprite = null!;
    [Wired] private Label headerText = null!;
    [Wired] private UIRect rewardPanel = null!;
    [Wired] private RewardItemPanel rewardObject = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rows = new();

    /// <param name="rewardTier">From 0 for recruits.</param>
    /// <param name="reward">What it pays.</param>
    public void SetChallenge(int rewardTier, Reward? reward)
    {
        // A tier without a description gets an empty heading.
        headerText.Text = ChallengeDescriptions.Instance.GetRewardType((ChallengeDescriptions.RewardTiers)rewardTier) ?? "";
        SpriteResourceUtils.SetEventSprite(rewardTier, iconSprite);
        // Items come first here and units last, unlike in the ranking's headers, where units lead.
        RewardLines lines = RewardLines.Of(reward).Order(RewardKind.Item, RewardKind.Currency, RewardKind.Cache, RewardKind.Unit);
        rows.Fill(rewardPanel, rewardObject, lines, (row, line) => row.Init(line.SpriteName, line.Counted, line.Details));
    }
}
