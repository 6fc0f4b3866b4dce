namespace Solvane.Game.Articles;

/// <summary>A dot for each page; that of the open one is lit.</summary>
public sealed class NewsPipComponent : Component
{
    [Wired] private Image pip = null!;
    [Wired] private Sprite? activeSprite;
    [Wired] private Sprite? inactiveSprite;

    public void Set(bool active) => pip.Sprite = active ? activeSprite : inactiveSprite;
}
