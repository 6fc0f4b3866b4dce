/*
 * Fills the panel of a city or outpost from Target.City. One panel serves both, and Type decides:
 * an outpost gets a description of its structure, any other city its landmark and its owner's
 * title. Fill runs again at each refresh, so optional elements are switched both on and off there.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A city or outpost: whose it is, how strong its owner is, and what protects it.</summary>
public sealed class TileInfoPanelCity : TileInfoPanel
{
    [Wired] private OwnerLines owner = null!;

    /// <summary>What kind of outpost it is, or the landmark on which a home stands; hidden for any other home.</summary>
    [Wired] private Label kind = null!;
    [Wired] private UIRect shielded = null!;
    [Wired] private UIRect titleContainer = null!;
    [Wired] private Image medalIcon = null!;
    [Wired] private Label titleName = null!;

    protected override bool IsRefreshed => true;

    protected override bool Fill()
    {
        if (Target.City is not { } shown)
            return false;
        SetTitle(PlayerTexts.GetName(shown.player));
        owner.Set(shown.player);
        shielded.Object.SetActive(shown.city.HasShield());
        // FindLandmark gives null for a city without Capturable; the text is then empty and the
        // next line hides the label.
        kind.Text = Type == TileInfoPanelType.Outpost ? DescribeOutpost(shown.city) : FindLandmark(shown.city) ?? "";
        kind.Object.SetActive(kind.Text.Length > 0);
        ShowRealmTitle(Type == TileInfoPanelType.Outpost ? null : shown.player.Title);
        return true;
    }

    private static string? FindLandmark(City city) =>
        city.Capturable is { } held ? LanguageContext.GetServerLanguageEntry(Location.Create(held)?.Name) : null;

    private static string DescribeOutpost(City city)
    {
        string name = LanguageContext.GetText("outpost_text");
        if (city.Tag > 0)
            name += " " + PlayerTexts.GetName(city);
        // With a Tag of 1 and a structure this gives the outpost word, the city's name, a dash and
        // the level; with neither, the outpost word alone.
        return city.GetOutpostStructure() is { } structure ? $"{name} - {StructureTexts.LevelOf(structure)}" : name;
    }

    private void ShowRealmTitle(Title? held)
    {
        titleContainer.Object.SetActive(held != null);
        if (held == null)
            return;
        (string medal, titleName.Colour) = TitleUtils.GetLook(held);
        SpriteResourceUtils.SetTitleSprite(medal, medalIcon);
        titleName.Text = TitleUtils.GetName(held);
    }
}
