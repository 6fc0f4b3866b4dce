/*
 * Fills one row from a location or a city, and leads the map there on a click. Both public Init
 * methods reduce their argument to the same four values and end in the private one, which has to
 * run before OnTravelClick because it sets the place.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A place of the player's realm that is always listed: the capital landmark, or one of the player's cities.</summary>
public sealed class ComponentPanelBookmark : Component
{
    [Wired] private Image bookmarkIcon = null!;
    [Wired] private Label bookmarkName = null!;
    [Wired] private Label bookmarkCoordinates = null!;
    [Wired] private Label levelText = null!;

    /// <summary>
    /// The object is kept, not its coordinates, so a home that had no place when the row was filled
    /// can still be found later.
    /// </summary>
    private IRealmLocation place = null!;

    public void Init(Location location) => Init(
        location, ResourceManager.GetMarchResources().iconMothership,
        LanguageContext.GetServerLanguageEntry(location.Name), structure: null);

    public void Init(City city)
    {
        string name = PlayerTexts.GetName(city);
        Init(
            city,
            ResourceManager.GetMarchResources().GetCityIcon(city),
            city.IsOutpost() ? $"{LanguageContext.GetText("outpost_text")} {name}" : name,
            city.GetCoreStructure());
    }

    private void Init(IRealmLocation shown, Sprite icon, string? name, Structure? structure)
    {
        place = shown;
        bookmarkIcon.Sprite = icon;
        bookmarkName.Text = name ?? "";
        // A new home has no place yet.
        bookmarkCoordinates.Text = place.GetX() < 0 ? "" : TextUtils.Tile(place.GetX(), place.GetY());
        // Switched both ways, so that a row filled again shows its level after a place without a
        // structure.
        levelText.Object.SetActive(structure != null);
        if (structure != null)
            levelText.Text = TextUtils.Level(structure.Level);
    }

    private void OnTravelClick() => MapJump.To(place);
}
