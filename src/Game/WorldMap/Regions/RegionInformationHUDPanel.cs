/*
 * Switches a title between the general label of the region map and the name and population of one
 * region. EnterView brings up the map label itself, but for the region view it only makes the
 * object active; what it then displays comes from ShowRegion. Given an id, that method either uses
 * the cached realm or waits for the cache to report it.
 */
namespace Solvane.Game.WorldMap;

/// <summary>The title of the region map, and of a region that the player looks at.</summary>
[LanguageKeys]
public sealed class RegionInformationHUDPanel : Component, IHudElement
{
    private const string NameKey = "region_colon";
    private const string PopulationKey = "region_population";

    [Wired] private Label regionName = null!;
    [Wired] private Label populationLabel = null!;
    [Wired] private UIRect regionMapLabel = null!;
    [Wired] private UIRect region = null!;

    private Realm? shown;

    public RegionInformationHUDPanel() => this.WhenLanguageChanges(WriteRegion);

    void IHudElement.EnterView(HudState state)
    {
        if (state == HudState.RegionMap)
            ShowRegionMap();
        Object.SetActive(state is HudState.RegionMap or HudState.RegionView);
    }

    public void ShowRegionMap() => Show(isMap: true, isRegion: false);

    public void ShowRegion(Realm realm)
    {
        // Kept so that WriteRegion can write the texts again when the language changes.
        shown = realm;
        WriteRegion();
        Show(isMap: false, isRegion: true);
    }

    /// <summary>Shows a region as soon as it is known.</summary>
    public void ShowRegion(long realmId)
    {
        if (RealmController.Get() is not { } realms)
        {
            ShowRegionMap();
            return;
        }

        RealmCache cache = realms.GetRealmCache(realmId, autoRequestRealm: false);
        if (cache.Realm is { } known)
        {
            ShowRegion(known);
            return;
        }

        // Both titles are hidden while waiting, so no earlier region's name stands in for the new
        // one.
        Show(isMap: false, isRegion: false);
        // Subscribed before the lookup starts, so an answer raised during that call isn't missed.
        cache.RealmUpdateEvent.Add(OnRealmUpdate);
        cache.LookUpRealm();
    }

    private void WriteRegion()
    {
        if (shown is not { } realm)
            return;
        regionName.Text = $"{LanguageContext.GetText(NameKey)} {Label.Escape(realm.Name)}";
        populationLabel.Text = $"{LanguageContext.GetText(PopulationKey)} {RegionUtils.GetPopulationTranslatedEntry(realm.Population)}";
    }

    private void OnRealmUpdate(object? sender, EventArgs? args)
    {
        // An update without a realm leaves the handler subscribed, so a later one can still fill
        // the title.
        if (sender is not RealmCache { Realm: { } realm } cache)
        {
            LogUtils.LogError("Unable to retrieve realm");
            return;
        }

        cache.RealmUpdateEvent.Remove(OnRealmUpdate);
        if (!this.IsGone())
            ShowRegion(realm);
    }

    private void Show(bool isMap, bool isRegion)
    {
        regionMapLabel.Object.SetActive(isMap);
        region.Object.SetActive(isRegion);
    }
}
