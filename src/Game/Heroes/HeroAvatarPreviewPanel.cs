/*
 * Puts the large sprite of whichever avatar type Init receives into its single image;
 * HeroEditPanel opens it as a popup.
 */
namespace Solvane.Game.Heroes;

/// <summary>A face for the hero, seen large.</summary>
public sealed class HeroAvatarPreviewPanel : WindowPanel
{
    [Wired] private Image avatarImage = null!;

    public override bool BlockInput => true;

    public void Init(HeroAvatarType avatar) =>
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName(avatar), avatarImage);
}
