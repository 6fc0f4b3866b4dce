namespace Solvane.Game.Heroes;

/// <summary>A face that the hero can have.</summary>
public sealed class ComponentPanelHeroAvatar : Component
{
    [Wired] private Image heroAvatar = null!;
    [Wired] private Image currentAvatarBorder = null!;
    [Wired] private Image selectedAvatarBorder = null!;
    [Wired] private Button inspectButton = null!;
    [Wired] private SceneObject selectedOverlay = null!;

    private Action<HeroAvatarType> select = null!;
    private Action<HeroAvatarType> inspect = null!;

    public HeroAvatarType HeroAvatarId { get; private set; }

    /// <param name="avatar">The face.</param>
    /// <param name="onSelect">The player would like it.</param>
    /// <param name="onInspect">The player wants to see it large.</param>
    public void Init(HeroAvatarType avatar, Action<HeroAvatarType> onSelect, Action<HeroAvatarType> onInspect)
    {
        (HeroAvatarId, select, inspect) = (avatar, onSelect, onInspect);
        SpriteResourceUtils.SetHeroThumbnailSprite(avatar, heroAvatar);
    }

    /// <param name="isCurrent">The hero has it now.</param>
    /// <param name="isSelected">The player would like it.</param>
    public void Show(bool isCurrent, bool isSelected)
    {
        currentAvatarBorder.Object.SetActive(isCurrent);
        selectedOverlay.SetActive(isCurrent);
        selectedAvatarBorder.Object.SetActive(isSelected && !isCurrent);
        inspectButton.Object.SetActive(!isCurrent);
    }

    private void OnSelect() => select(HeroAvatarId);

    private void OnInspect() => inspect(HeroAvatarId);
}
