namespace Solvane.Game.WorldMap;

/// <summary>What regions are like, and what the player may do about them.</summary>
public static class RegionUtils
{
    /// <summary>Cities nearer than this are neighbours, in tiles along each side.</summary>
    private const int Neighbourhood = 10;

    public static readonly Colour lowRegionPopulationColor = new(0.604f, 0.835f, 0.996f, 1);
    public static readonly Colour mediumRegionPopulationColor = new(0.929f, 0.804f, 0.533f, 1);
    public static readonly Colour highRegionPopulationColor = new(0.922f, 0.306f, 0.114f, 1);
    public static readonly Colour veryHighRegionPopulationColor = new(0.898f, 0, 0.086f, 1);

    private static readonly TextKeys<RealmPopulation> populations = new()
    {
        { RealmPopulation.Low, "population_low" },
        { RealmPopulation.Medium, "population_medium" },
        { RealmPopulation.High, "population_high" },
        { RealmPopulation.VeryHigh, "population_very_high" },
    };

    private static readonly TextKeys<RealmAge> ages = new()
    {
        { RealmAge.New, "region_age_new" },
        { RealmAge.Established, "region_age_established" },
        { RealmAge.Veteran, "region_age_veteran" },
    };

    /// <summary>Calls with a region's record, now or once when it comes.</summary>
    /// <param name="realmUid">The region.</param>
    /// <param name="callback">Takes its record.</param>
    /// <param name="asks">Whether the server is asked for it. It counts as a visit there.</param>
    public static void WhenKnown(long realmUid, Action<Realm> callback, bool asks = true)
    {
        if (RealmController.Get()?.GetRealmCache(realmUid, autoRequestRealm: asks) is not { } cache)
            return;
        if (cache.Realm is { } known)
            callback(known);
        else
            cache.RealmUpdateEvent.Add(OnRealmUpdate);

        void OnRealmUpdate(object? sender, EventArgs? args)
        {
            cache.RealmUpdateEvent.Remove(OnRealmUpdate);
            if (cache.Realm is { } realm)
                callback(realm);
            else
                LogUtils.LogError("Unable to retrieve realm");
        }
    }

    /// <summary>Whether the player's city may move there, now or with an item for newcomers.</summary>
    public static bool CanRelocateTo(Realm realm)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetRealmUid() < 1 || realm.Shutdown)
            return false;
        if (player.Inventory.HasItem("city_relocate_newbie")
            && !(player.GetHome()?.GetHighestLevelStructureByBuildingType(StructureType.Headquarters)?.Level >= Realm.GetMaxCrossRealmLevel()))
            return true;
        return RealmCache.Get(player.GetRealmUid())?.Realm?.CanRelocateTo(realm.UniqueId) == true;
    }

    public static bool IsClosedRegion(Realm realm) => !CanRelocateTo(realm);

    public static string GetPopulationLanguageTag(RealmPopulation population) => populations.Key(population) ?? populations.Key(RealmPopulation.VeryHigh)!;

    public static string GetPopulationTranslatedEntry(RealmPopulation population) => LanguageContext.GetText(GetPopulationLanguageTag(population));

    public static string GetAgeLanguageTag(RealmAge age) => ages.Key(age) ?? ages.Key(RealmAge.Veteran)!;

    public static string GetAgeTranslatedEntry(RealmAge age) => LanguageContext.GetText(GetAgeLanguageTag(age));

    public static Colour GetPopulationColor(RealmPopulation population) => population switch
    {
        RealmPopulation.Low => lowRegionPopulationColor,
        RealmPopulation.Medium => mediumRegionPopulationColor,
        RealmPopulation.High => highRegionPopulationColor,
        _ => veryHighRegionPopulationColor,
    };

    /// <summary>How many of the players live near a city, its own player included.</summary>
    public static int GetNumFacilitiesAroundHome(City home, IEnumerable<Player> players) =>
        players.Count(one => one.GetHome() is { } other && IsCityNearHome(home, other));

    public static bool IsCityNearHome(City home, City target) =>
        Math.Abs(home.X - target.X) <= Neighbourhood && Math.Abs(home.Y - target.Y) <= Neighbourhood;

    /// <summary>Goes to where most of an alliance's members live.</summary>
    public static void FindHivePosition(IReadOnlyList<Player> players)
    {
        if (players.Select(static one => one.GetHome()).OfType<City>().MaxBy(home => GetNumFacilitiesAroundHome(home, players)) is { } middle)
            WorldMapController.Get()?.ZoomToTile(middle.X, middle.Y);
    }
}
