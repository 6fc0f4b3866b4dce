namespace Solvane.Widgets;

/// <summary>One thing with its name, and how much of it there is.</summary>
public sealed class BundleContentsComponent : Component
{
    [Wired] private Image? icon;
    [Wired] private Label nameText = null!;
    [Wired] private Label quantityText = null!;

    /// <param name="name">In the player's language.</param>
    /// <param name="quantity">As it is to be read.</param>
    /// <param name="spriteName">Its picture; null for a line without one.</param>
    public void Init(string name, string quantity, string? spriteName = null)
    {
        (nameText.Text, quantityText.Text) = (name, quantity);
        if (icon != null && spriteName != null)
            SpriteResourceUtils.SetBundleSprite(spriteName, icon);
    }
}
