namespace Solvane.Game.Marches;

/// <summary>One end of a march: who and what is there.</summary>
public sealed class MarchConfirmPlace : Component
{
    [Wired] private Image background = null!;
    [Wired] private Image icon = null!;
    [Wired] private Label ownerName = null!;
    [Wired] private Label description = null!;
    [Wired] private Label coordinates = null!;

    public void ShowTile(int x, int y) => coordinates.Text = TextUtils.MarchTile(x, y);

    /// <param name="behind">The picture behind the icon.</param>
    /// <param name="colours">Other colours for that picture; null for its own.</param>
    /// <param name="sign">Null hides the icon.</param>
    /// <param name="owner">Ready to be shown, as is the text.</param>
    /// <param name="text">What the place is called.</param>
    public void Show(Sprite? behind, Material? colours, Sprite? sign, string owner, string text)
    {
        (background.Sprite, background.Material, icon.Sprite) = (behind, colours, sign);
        icon.Object.SetActive(sign != null);
        (ownerName.Text, description.Text) = (owner, text);
    }
}
