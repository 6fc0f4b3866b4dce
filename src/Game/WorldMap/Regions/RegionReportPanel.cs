/*
 * Presents one realm in a window that blocks input behind it. Init stores the realm and writes all
 * labels, marks and bars in one go; the two buttons then work on the stored realm, one opening a
 * popup about its status, the other visiting it. Colours and wording come from RegionUtils and
 * RegionLeaders, so they match the cards of the region map.
 */
namespace Solvane.Game.WorldMap;

/// <summary>What there is to know of a region, and the way there.</summary>
[LanguageKeys]
public sealed class RegionReportPanel : WindowPanel
{
    private const string PopulationKey = "region_population";
    private const string AgeKey = "region_age";
    private const string Unknown = "unknown_text";

    private static readonly Colour dim = new(0.208f, 0.275f, 0.4f, 1);

    [Wired] private Label regionName = null!;
    [Wired] private UIRect homeRegionLabel = null!;
    [Wired] private Label populationLabel = null!;
    [Wired] private Label regionAgeLabel = null!;
    [Wired] private UIRect closedRegion = null!;
    [Wired] private List<Graphic> indicatorBars = [];
    [Wired] private Label controllingAllianceLabel = null!;
    [Wired] private Label playerNameLabel = null!;
    [Wired] private Label leaderNameLabel = null!;
    [Wired] private Label regionVisitText = null!;

    /// <summary>
    /// Null until Init has run; both click handlers check for that.
    /// </summary>
    private Realm? realm;

    public override bool BlockInput => true;

    public void Init(Realm newRealm)
    {
        realm = newRealm;
        regionName.Text = Label.Escape(realm.Name);
        homeRegionLabel.Object.SetActive(RegionUtils.IsOwn(realm));
        regionVisitText.Text = RegionUtils.GetVisitText(realm);
        closedRegion.Object.SetActive(RegionUtils.IsClosedToPlayer(realm));
        ShowPopulation(realm.Population);
        regionAgeLabel.Text = $"{LanguageContext.GetText(AgeKey)} {RegionUtils.GetAgeTranslatedEntry(realm.Age)}";
        controllingAllianceLabel.Text = RegionLeaders.AllianceOf(realm);
        playerNameLabel.Text = RegionLeaders.PlayerOf(realm);
        leaderNameLabel.Text = RegionLeaders.RulerOf(realm, withTag: true);
    }

    private void ShowPopulation(RealmPopulation population)
    {
        Colour colour = RegionUtils.GetPopulationColor(population);
        // A number outside the enum, which a cast can produce, gets the "unknown" text in white.
        bool isKnown = Enum.IsDefined(population);
        populationLabel.Text = isKnown
            ? $"{LanguageContext.GetText(PopulationKey)} {RegionUtils.GetPopulationTranslatedEntry(population)}"
            : LanguageContext.GetText(Unknown);
        populationLabel.Colour = isKnown ? colour : Colour.White;
        // Bars up to and including the population's number are lit: a value of 1 colours bars 0
        // and 1 and dims the rest.
        for (int i = 0; i < indicatorBars.Count; i++)
            indicatorBars[i].Colour = i <= (int)population ? colour : dim;
    }

    private void OnInfoClick()
    {
        if (realm == null)
            return;
        // The popup gets the closed state worked out at the click, not the one shown since Init.
        UIController.Show<RegionStatusInfoPanel>(
            window => window.Init(RegionUtils.IsClosedToPlayer(realm), realm.Population), PanelType.Popup);
    }

    private void OnVisitClick()
    {
        if (realm == null)
            LogUtils.LogWarning("Realm is null!");
        else
            RegionUtils.Visit(realm);
    }
}
