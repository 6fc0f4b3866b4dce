namespace Solvane.Game.Missions;

/// <summary>What a row brings, folded away below it until the player wants to know.</summary>
public sealed class RewardFold : Component
{
    private const float FoldedAngle = 0;
    private const float UnfoldedAngle = 180;

    [Wired] private UIRect rewardsPanel = null!;
    [Wired] private Image collapsedIndicator = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;

    /// <summary>There is room to show it without being asked.</summary>
    [Wired] private bool startsUnfolded;

    private readonly RowList<RewardItemPanel, (string Sprite, string Text, Action? Details)> rewards = new();
    private Func<IEnumerable<(string Sprite, string Text, Action? Details)>> find = () => [];

    /// <param name="findRewards">Asked when the row is unfolded for the first time.</param>
    public void Init(Func<IEnumerable<(string Sprite, string Text, Action? Details)>> findRewards)
    {
        find = findRewards;
        rewards.Clear();
        Unfold(startsUnfolded);
    }

    private void InfoToggleOnClick() => Unfold(!rewardsPanel.Object.ActiveSelf);

    private void Unfold(bool unfolded)
    {
        if (unfolded && rewards.Rows.Count == 0)
            rewards.Fill(rewardsPanel, rewardTemplate, find(), (row, reward) => row.Init(reward.Sprite, reward.Text, reward.Details));
        rewardsPanel.Object.SetActive(unfolded);
        collapsedIndicator.Transform.LocalAngles = new Vector3(0, 0, unfolded ? UnfoldedAngle : FoldedAngle);
    }
}
