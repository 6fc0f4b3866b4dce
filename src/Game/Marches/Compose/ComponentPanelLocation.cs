/*
 * Draws one row for a city and hands that city to a callback when the row is chosen. Init has to
 * run first, since it stores the city and the callback that OnSelect uses; the caller can then
 * mark the row through MakeStrongest, MakeClosest and SetSelected. The row compares nothing
 * itself, so whoever fills the list decides which city earns a star.
 */
namespace Solvane.Game.Marches;

/// <summary>A city that a march can leave from.</summary>
public sealed class ComponentPanelLocation : Component
{
    [Wired] private Image background = null!;
    [Wired] private Sprite selectedSprite = null!;
    [Wired] private Sprite deselectedSprite = null!;
    [Wired] private Image cityIcon = null!;
    [Wired] private Label cityName = null!;
    [Wired] private Label troopsText = null!;
    [Wired] private Label distanceText = null!;
    [Wired] private UIRect selectionIndicator = null!;
    [Wired] private UIRect heroPresent = null!;
    [Wired] private UIRect mostTroopsStar = null!;
    [Wired] private UIRect closestStar = null!;

    private Action<City> onSelect = null!;

    public City City { get; private set; } = null!;

    public void Init(City city, float distance, bool isHeroPresent, Action<City> selected)
    {
        (City, onSelect) = (city, selected);
        cityIcon.Sprite = ResourceManager.GetMarchResources()?.GetCityIcon(city);
        cityName.Text = PlayerTexts.GetName(city);
        troopsText.Text = TextUtils.DisplayShortenedValue(city.GetTotalDeployableUnitCount());
        distanceText.Text = TextUtils.Distance(distance);
        // Both stars go out here, so MakeStrongest and MakeClosest have to be called after Init to
        // leave a star showing.
        mostTroopsStar.Object.SetActive(false);
        closestStar.Object.SetActive(false);
        heroPresent.Object.SetActive(isHeroPresent);
        SetSelected(false);
    }

    public void SetSelected(bool isSelected)
    {
        selectionIndicator.Object.SetActive(isSelected);
        background.Sprite = isSelected ? selectedSprite : deselectedSprite;
    }

    public void MakeStrongest()
    {
        troopsText.Colour = TextUtils.orangeColor;
        mostTroopsStar.Object.SetActive(true);
    }

    public void MakeClosest()
    {
        distanceText.Colour = TextUtils.orangeColor;
        closestStar.Object.SetActive(true);
    }

    /// <summary>
    /// Reports the city and leaves the row's look alone; the mark moves when SetSelected is called.
    /// </summary>
    private void OnSelect() => onSelect(City);
}
