/*
 * Turns one realm into a row of labels and opens the way to it. Init has to run first: it stores
 * the realm, which the view button later hands to RegionUtils.Visit, and writes each label from
 * it. The texts are set only there, so another Init is needed to show changed data. Wording for
 * age, population and visit comes from RegionUtils, that for the leaders from RegionLeaders.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.WorldMap;

/// <summary>A region in a list: what it is like, who is ahead there, and the way to it.</summary>
[LanguageKeys]
public sealed class ComponentPanelRealmInfo : Component
{
    private const string NameKey = "region_colon";
    private const string AgeKey = "region_age";
    private const string PopulationKey = "region_population";
    private const string AllianceKey = "region_controlling_alliance";
    private const string PlayerKey = "region_top_player";

    [Wired] private Label regionName = null!;
    [Wired] private Label regionState = null!;
    [Wired] private Label regionAge = null!;
    [Wired] private Label regionPopulation = null!;
    [Wired] private Label controllingAllianceNameAndTag = null!;
    [Wired] private Label topPlayerWithNameAndTag = null!;
    [Wired] private Label viewText = null!;

    private Realm currentRealm = null!;

    public void Init(Realm realm)
    {
        currentRealm = realm;
        bool isClosed = RegionUtils.IsClosedToPlayer(realm);
        regionName.Text = $"{GetText(NameKey)} {Label.Escape(realm.Name)}";
        regionState.Text = GetText(isClosed ? "closed_region" : "open_region");
        regionState.Colour = isClosed ? TextUtils.orangeColor : TextUtils.successColor;
        regionAge.Text = $"{GetText(AgeKey)} {RegionUtils.GetAgeTranslatedEntry(realm.Age)}";
        regionPopulation.Text = $"{GetText(PopulationKey)} {RegionUtils.GetPopulationTranslatedEntry(realm.Population)}";
        // Tested here because AllianceOf would give the "unknown" text for a missing alliance,
        // whereas this row leaves the line blank, key included.
        controllingAllianceNameAndTag.Text = realm.TopAllianceMold == null
            ? ""
            : $"{GetText(AllianceKey)} {RegionLeaders.AllianceOf(realm)}";
        // A top player whose name is null still gets a line, ending in the "unknown" text of
        // PlayerOf.
        topPlayerWithNameAndTag.Text = realm.TopPlayerMold == null ? "" : $"{GetText(PlayerKey)} {RegionLeaders.PlayerOf(realm)}";
        viewText.Text = RegionUtils.GetVisitText(realm);
    }

    private void OnViewRealmButtonClick() => RegionUtils.Visit(currentRealm);
}
