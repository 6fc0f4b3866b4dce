/*
 * Shows a title's medal, name, description and effects. HandleContents does all of it in one pass
 * and can be called again for another title, as it sets each part anew.
 */
namespace Solvane.Game.Realms;

/// <summary>What a title is, and what it changes for its holder.</summary>
public sealed class TitleDetailsPanel : WindowPanel
{
    [Wired] private Label itemName = null!;
    [Wired] private Label itemDescription = null!;
    [Wired] private Image titleMedal = null!;
    [Wired] private UIRect contentsList = null!;
    [Wired] private TitleDetailsScrollElement statComponent = null!;

    private readonly RowList<TitleDetailsScrollElement, string> rows = new();

    public override bool BlockInput => true;

    public void HandleContents(Title title)
    {
        (string sprite, Colour colour) = TitleUtils.GetLook(title);
        SpriteResourceUtils.SetTitleSprite(sprite, titleMedal);
        itemName.Text = TitleUtils.GetName(title);
        itemName.Colour = colour;
        // The description is looked up by the type behind the subtype; a title without one gets an
        // empty text, not the previous title's.
        itemDescription.Text = GameScene.GetTitleDescription(EnumUtils.GetTitleType(title.subtype)) ?? "";
        rows.Fill(contentsList, statComponent, TitleUtils.GetEffects(title), (row, line) => row.Init(line));
    }
}
