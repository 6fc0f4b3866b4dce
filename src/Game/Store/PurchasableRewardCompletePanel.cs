namespace Solvane.Game.Store;

/// <summary>Shows all that was in the shop's free chest, or that another prize holds.</summary>
[LanguageKeys]
public sealed class PurchasableRewardCompletePanel : WindowPanel
{
    private const string ClaimedKey = "claimed_header";

    [Wired] private Label itemName = null!;
    [Wired] private Image rewardImage = null!;
    [Wired] private UIRect spawnableArea = null!;
    [Wired] private RewardItemPanel entryTemplate = null!;

    private readonly RowList<RewardItemPanel, RewardLine> entries = new();

    /// <param name="reward">What was drawn.</param>
    /// <param name="name">What the chest is called.</param>
    /// <param name="icon">Its picture.</param>
    public void Init(Reward reward, string name, Sprite? icon) =>
        Init(RewardLines.Of(reward), LanguageContext.GetText(ClaimedKey, name), icon);

    public void Init(RewardLines gains, string title, Sprite? icon)
    {
        itemName.Text = title;
        if (icon != null)
            rewardImage.Sprite = icon;
        entries.Fill(spawnableArea, entryTemplate, gains, (row, line) => row.Init(line));
    }

    private void OnOkClick() => ActivityManager.Back();
}
