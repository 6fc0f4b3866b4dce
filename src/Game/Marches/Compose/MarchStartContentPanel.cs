/*
 * Lets the player pick the city that a staged march sets out from. Init keeps the march, fills the
 * heading and one row per possible city, and selects the first. SetSelectedCity, which the rows
 * also receive, updates the marks and details, and Select hands the chosen city to
 * MarchSteps.LeaveFrom. When troops, hero, cities or the rally change, Refresh runs Init again and
 * restores the choice.
 */
namespace Solvane.Game.Marches;

/// <summary>The city that a march leaves from. The one with the most troops and the nearest one are marked.</summary>
public sealed class MarchStartContentPanel : SolvaneContentPanel
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelLocation rowTemplate = null!;
    [Wired] private Label cityName = null!;
    [Wired] private Label troopsText = null!;
    [Wired] private Label distanceText = null!;
    [Wired] private UIRect strongestMark = null!;
    [Wired] private UIRect closestMark = null!;
    [Wired] private Label operationText = null!;
    [Wired] private Image operationIcon = null!;
    [Wired] private Label destinationText = null!;
    [Wired] private UIRect noDropshipNote = null!;

    private readonly RowList<ComponentPanelLocation, City> locations = new();
    private City? selectedCity;
    private City? strongestLocation;
    private City? closestLocation;
    private StagingMarch? stagingMarch;

    public MarchStartContentPanel()
    {
        this.WhenTroopsChange(Refresh);
        this.WhenHeroChanges(Refresh);
        this.Follow(hub => hub.CityEvent, Refresh);
        // Passed as a function because the march is still null here; it is read from the field
        // when needed.
        this.FollowRally(() => stagingMarch);
    }

    public override bool IsWide => true;

    public void Init(StagingMarch march)
    {
        // Must be set before the cities are compared, since GetDistance reads it.
        stagingMarch = march;
        // What an attack on a city is for is chosen with its troops.
        MarchIntent order = SharedMarchUtils.IsGenericPvPIntent(march.Intent) ? MarchIntent.AttackMarch : march.Intent;
        string operation = MarchResources.GetOperationText(order) ?? "";
        operationText.Text = MarchStageTexts.GetTarget(march) is { Length: > 0 } target ? TextUtils.Named(operation, target) : operation;
        SpriteResourceUtils.SetMarchIntentSprite(order, operationIcon);
        destinationText.Text = TextUtils.MarchTile(march.Destination.x, march.Destination.y);

        List<City> cities = MarchSteps.FindOrigins(march);
        // With equal counts the first city wins; without cities both marked ones are null.
        strongestLocation = cities.MaxBy(city => city.GetTotalDeployableUnitCount());
        closestLocation = cities.MinBy(GetDistance);
        locations.Fill(scrollView, rowTemplate, cities, (row, city) =>
        {
            row.Init(city, GetDistance(city),
                Player.GetCurrentPlayer()!.GetHeroLocationFromCity(city) == HeroLocationType.PrimaryHeroStructure, SetSelectedCity);
            if (city == strongestLocation)
                row.MakeStrongest();
            if (city == closestLocation)
                row.MakeClosest();
        });
        // Comes after the rows and the marked cities are set, because it reads both. Without
        // cities it passes null, which empties the details.
        SetSelectedCity(cities.FirstOrDefault());
        noDropshipNote.Object.SetActive(SharedMarchUtils.NumberOfCarriersAvailable(Player.GetCurrentPlayer()!) < 1);
    }

    public void SetSelectedCity(City? city)
    {
        selectedCity = city;
        foreach (ComponentPanelLocation row in locations.Rows)
            row.SetSelected(row.City == city);
        // Without the null check, no selection would equal a missing strongest city and show the
        // mark.
        strongestMark.Object.SetActive(city != null && city == strongestLocation);
        closestMark.Object.SetActive(city != null && city == closestLocation);
        cityName.Text = PlayerTexts.GetName(city);
        troopsText.Text = city == null ? "" : TextUtils.DisplayShortenedValue(city.GetTotalDeployableUnitCount());
        distanceText.Text = city == null ? "" : TextUtils.Distance(GetDistance(city));
    }

    private void Refresh()
    {
        // A change can be reported before Init has supplied a march.
        if (stagingMarch == null)
            return;
        // Init selects the first city again, so the choice is saved beforehand.
        City? chosen = selectedCity;
        Init(stagingMarch);
        // If the chosen city can no longer be left from, the first one stays selected.
        if (locations.Items.Contains(chosen))
            SetSelectedCity(chosen);
    }

    /// <summary>The header of the frame says it already.</summary>
    protected override void SetHeader()
    {
    }

    private float GetDistance(City city) => SharedMarchUtils.GetDistance(stagingMarch!.Destination, city);

    private void Select()
    {
        // No city is selected when the march has no possible origin.
        if (selectedCity == null || stagingMarch == null)
        {
            LogUtils.LogError("Current selection was null.");
            return;
        }

        MarchSteps.LeaveFrom(selectedCity, stagingMarch);
    }
}
