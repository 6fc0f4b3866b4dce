/*
 * Shows one realm on the region map as an island with a card of texts. SetRegion is the entry: it
 * stores the realm, picks the island, sets the home and padlock marks, then has WriteTexts fill
 * the labels and ShowPopulation colour them. A language change runs WriteTexts alone, since marks
 * and colours don't depend on the language. RegionController clones these, places the object
 * itself, and then shifts only the content through StandAside.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A region with its island and its card: how full and how old it is, and who is ahead there.</summary>
[LanguageKeys]
public sealed class Region : Component
{
    private const string PopulationKey = "region_population";
    private const string AgeKey = "region_age";
    private const string RulingKey = "region_controlling_alliance";
    private const string PlayerKey = "region_top_player";
    private const string LeaderKey = "region_leader";

    [Wired] private List<Sprite> islands = [];
    [Wired] private SceneObject content = null!;
    [Wired] private SpriteRenderer island = null!;
    [Wired] private Label regionName = null!;
    [Wired] private Label populationText = null!;
    [Wired] private Label leaderText = null!;
    [Wired] private Label rulingText = null!;
    [Wired] private Label playerText = null!;
    [Wired] private Label ageText = null!;
    [Wired] private UIRect isHomeRegion = null!;
    [Wired] private UIRect padlock = null!;
    [Wired] private List<Graphic> populationPips = [];
    [Wired] private Colour disabledPipColour = new(0.313f, 0.407f, 0.592f, 1);

    /// <summary>What takes the colour of the population.</summary>
    [Wired] private List<Graphic> tinted = [];

    private Realm realm = null!;

    public Region() => this.WhenLanguageChanges(WriteTexts);

    /// <summary>Where its island and card are.</summary>
    public Vector3 Middle => content.Transform.Position;

    public Realm GetRegion() => realm;

    /// <summary>Shows island and card beside the region's own place.</summary>
    public void StandAside(Vector3 way) => content.Transform.Position = Transform.Position + way;

    public void SetRegion(Realm newRealm)
    {
        // Stored first, because WriteTexts reads the field.
        realm = newRealm;
        // Each keeps its own.
        island.Sprite = islands[(int)(realm.UniqueId % islands.Count)];
        // Without a current player the left side is null, which equals no id, so the region counts
        // as foreign and may get the padlock.
        bool isHome = Player.GetCurrentPlayer()?.GetRealmUid() == realm.UniqueId;
        isHomeRegion.Object.SetActive(isHome);
        padlock.Object.SetActive(!isHome && RegionUtils.IsClosedRegion(realm));
        WriteTexts();
        ShowPopulation(RegionUtils.GetPopulationColor(realm.Population));
    }

    private static string Line(string key, string value) =>
        $"{TextUtils.ColorTag(LanguageContext.GetText(key), TextUtils.secondaryHex)} {value}";

    private void WriteTexts()
    {
        regionName.Text = Label.Escape(realm.Name);
        populationText.Text = $"{LanguageContext.GetText(PopulationKey)} {RegionUtils.GetPopulationTranslatedEntry(realm.Population)}";
        ageText.Text = Line(AgeKey, RegionUtils.GetAgeTranslatedEntry(realm.Age));
        rulingText.Text = Line(RulingKey, RegionLeaders.AllianceOf(realm));
        playerText.Text = Line(PlayerKey, RegionLeaders.PlayerOf(realm));
        leaderText.Text = Line(LeaderKey, RegionLeaders.RulerOf(realm, withTag: false));
    }

    private void ShowPopulation(Colour colour)
    {
        populationText.Colour = colour;
        tinted.ForEach(one => one.Colour = colour);
        // The population's number is the index of the last lit pip: a value of 2 lights pips 0, 1
        // and 2, and 0 still lights the first.
        for (int i = 0; i < populationPips.Count; i++)
            populationPips[i].Colour = i <= (int)realm.Population ? colour : disabledPipColour;
    }
}
