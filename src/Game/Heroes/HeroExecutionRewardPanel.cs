namespace Solvane.Game.Heroes;

/// <summary>A prisoner is dead, and the player gets something for it.</summary>
[LanguageKeys]
public sealed class HeroExecutionRewardPanel : WindowPanel
{
    private const string Message = "hero_execution_info";

    [Wired] private Label message = null!;
    [Wired] private Label itemQuantity = null!;
    [Wired] private Image itemIcon = null!;
    [Wired] private Image avatar = null!;

    public override bool BlockInput => true;

    /// <param name="name">The hero's.</param>
    /// <param name="icon">Its face.</param>
    /// <param name="reward">What the server has drawn.</param>
    public void Init(string name, HeroAvatarType icon, HeroExecuteReward reward)
    {
        message.Text = LanguageContext.GetText(Message, TextUtils.ColorTag(name, TextUtils.orangeHex));
        SpriteResourceUtils.SetHeroThumbnailSprite(icon, avatar);
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(reward.subtype), itemIcon);
        itemQuantity.Text = $"x{SharedCostUtils.LargeValueFormat(reward.quantity)}";
    }
}
