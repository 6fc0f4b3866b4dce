namespace Solvane.Widgets;

/// <summary>One thing that the player gets. A tap tells more about it.</summary>
public sealed class RewardItemPanel : Component
{
    [Wired] private Image rewardIcon = null!;
    [Wired] private Label rewardText = null!;
    [Wired] private Button? detailsButton;

    private Action? details;

    /// <param name="spriteName">Its picture.</param>
    /// <param name="text">What it is, and how much.</param>
    /// <param name="details">Opens what there is to say about it; null when there is nothing.</param>
    public void Init(string spriteName, string text, Action? details = null)
    {
        this.details = details;
        detailsButton?.Enabled = details != null;
        SpriteResourceUtils.SetBundleSprite(spriteName, rewardIcon);
        rewardText.Text = text;
    }

    private void ShowDetails() => details?.Invoke();
}
