/*
 * Fills a row for one title out of what TitleUtils says of it, and sets the row's preferred height
 * by the number of effects.
 */
namespace Solvane.Game.Realms;

/// <summary>A title in the list of the realm: its medal, its name and what it changes.</summary>
public abstract class TitleRow : Component
{
    private const float HeightOfName = 70;
    private const float HeightOfEffect = 34;

    [Wired] private Label titleName = null!;
    [Wired] private Label buffList = null!;
    [Wired] private Image titleIcon = null!;

    protected void ShowTitle(Title title)
    {
        (string sprite, Colour colour) = TitleUtils.GetLook(title);
        titleName.Text = TitleUtils.GetName(title);
        titleName.Colour = colour;
        string[] effects = [.. TitleUtils.GetEffects(title)];
        buffList.Text = string.Join('\n', effects);
        // One line is reserved even without effects: 70 + 34 = 104, while three effects give 70 +
        // 102 = 172.
        Object.Get<LayoutElement>()?.PreferredHeight = HeightOfName + (HeightOfEffect * Math.Max(1, effects.Length));
        SpriteResourceUtils.SetTitleSprite(sprite, titleIcon);
    }
}
