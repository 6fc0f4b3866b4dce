/*
 * Shows one line of a won reward and, if its first item is a pack of chips, uses that pack when
 * the player confirms. Init must run before the window is shown, since it picks both the button's
 * text and the pack.
 */
namespace Solvane.Game.Rewards;

/// <summary>What the wheel has stopped at. Chips can be played at once.</summary>
[LanguageKeys]
public sealed class CasinoRewardPanel : WindowPanel
{
    private const string Use = "use_text";
    private const string Collect = "collect_text";

    [Wired] private Image rewardImage = null!;
    [Wired] private Label rewardText = null!;
    [Wired] private Label buttonText = null!;

    private Item? chipPack;

    public override bool BlockInput => true;

    public void Init(Reward reward)
    {
        // Only the first item is looked at; a chip pack further back leaves the button at Collect.
        chipPack = reward.items.FirstOrDefault() is { } item && CasinoBuyChipsPanel.IsChipPack(item) ? item : null;
        buttonText.Text = LanguageContext.GetText(chipPack == null ? Collect : Use);
        if (RewardLines.Of(reward).Order(RewardKind.Item, RewardKind.Currency, RewardKind.HeroXp, RewardKind.Unit) is not [{ } line, ..])
            return;
        SpriteResourceUtils.SetBundleSprite(line.SpriteName, rewardImage);
        rewardText.Text = line.Text;
    }

    private void OnOkClick()
    {
        if (chipPack is { } pack)
            this.Try(new UsePlayerItemTaskSLV(pack, ActionType.CasinoReward, ActionLocation.Casino, pack.Quantity));
        // Forgotten at once, so that a second click cannot use the same pack again.
        chipPack = null;
        ActivityManager.Back();
    }
}
