/*
 * Shows one icon with its text; ToastCard fills its list of gains with these, and Init overwrites
 * both parts.
 */
namespace Solvane.Game.UI;

/// <summary>One thing that the player gets.</summary>
public sealed class RewardItemPanel : Component
{
    [Wired] private Image rewardIcon = null!;
    [Wired] private Label rewardText = null!;

    public void Init(string spriteName, string text)
    {
        SpriteResourceUtils.SetBundleSprite(spriteName, rewardIcon);
        rewardText.Text = text;
    }
}
