namespace Solvane.Game.Missions;

/// <summary>What a row brings, folded away below it until the player wants to know.</summary>
public sealed class RewardFold : Component
{
    private const float FoldedAngle = 0;
    private const float UnfoldedAngle = 180;

    private const int MostAtAGlance = 2;

    [Wired] private UIRect rewardsPanel = null!;
    [Wired] private Image collapsedIndicator = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;

    /// <summary>The best of it, shown in the row while the rest is folded away.</summary>
    [Wired] private UIRect glance = null!;
    [Wired] private RewardItemPanel glanceTemplate = null!;

    /// <summary>There is room to show it without being asked.</summary>
    [Wired] private bool startsUnfolded;

    private readonly RowList<RewardItemPanel, MissionReward> rewards = new();
    private readonly RowList<RewardItemPanel, MissionReward> best = new();
    private IEnumerable<MissionReward> found = [];
    private bool? isUnfolded;

    // While a bonus runs, the hero learns more from the same reward.
    public RewardFold() => this.WhenBonusesChange(Refresh);

    public bool IsUnfolded => isUnfolded ?? startsUnfolded;

    /// <summary>Shows another reward. What the player has folded away or unfolded stays so.</summary>
    /// <param name="all">Looked through anew whenever a bonus begins or ends.</param>
    public void Init(IEnumerable<MissionReward> all)
    {
        found = all;
        rewards.Clear();
        Refresh();
        Unfold(IsUnfolded);
    }

    public void Unfold(bool unfolded)
    {
        isUnfolded = unfolded;
        if (unfolded && rewards.Rows.Count == 0)
            ListAll();
        rewardsPanel.Object.SetActive(unfolded);
        glance.Object.SetActive(!unfolded);
        collapsedIndicator.Transform.LocalAngles = new Vector3(0, 0, unfolded ? UnfoldedAngle : FoldedAngle);
    }

    private void Refresh()
    {
        best.Fill(glance, glanceTemplate, found.Take(MostAtAGlance),
            (row, reward) => row.Init(reward.Sprite, reward.Amount, reward.Details));
        if (rewards.Rows.Count > 0)
            ListAll();
    }

    private void ListAll() =>
        rewards.Fill(rewardsPanel, rewardTemplate, found, (row, reward) => row.Init(reward.Sprite, reward.Text, reward.Details));

    private void InfoToggleOnClick() => Unfold(!IsUnfolded);
}
