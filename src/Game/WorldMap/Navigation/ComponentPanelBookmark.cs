namespace Solvane.Game.WorldMap;

/// <summary>A place of the player's realm that is always listed: the capital landmark, or one of the player's cities.</summary>
public sealed class ComponentPanelBookmark : Component
{
    [Wired] private Image bookmarkIcon = null!;
    [Wired] private Label bookmarkName = null!;
    [Wired] private Label bookmarkCoordinates = null!;
    [Wired] private Label levelText = null!;

    private int x;
    private int y;

    public void Init(Location location) => Init(
        location, ResourceManager.GetMarchResources().iconMothership, LanguageContext.GetServerLanguageEntry(location.Name), structure: null);

    public void Init(City city)
    {
        string name = PlayerTexts.GetName(city);
        Init(
            city,
            ResourceManager.GetMarchResources().GetCityIcon(city),
            city.IsOutpost() ? $"{LanguageContext.GetText("outpost_text")} {name}" : name,
            city.GetCoreStructure());
    }

    private void Init(IRealmLocation place, Sprite icon, string? name, Structure? structure)
    {
        (x, y) = (place.GetX(), place.GetY());
        bookmarkIcon.Sprite = icon;
        bookmarkName.Text = name ?? "";
        bookmarkCoordinates.Text = TextUtils.Tile(x, y);
        levelText.Object.SetActive(structure != null);
        if (structure != null)
            levelText.Text = TextUtils.Level(structure.Level);
    }

    private void OnTravelClick() => MapJump.To(x, y);
}
