namespace Solvane.Game.WorldMap;

/// <summary>What regions are like, and what the player may do about them.</summary>
[LanguageKeys]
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
        {
            callback(known);
            return;
        }

        cache.RealmUpdateEvent.Add(OnRealmUpdate);
        if (asks)
            cache.LookUpRealm();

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
            && !(player.GetHome()?.GetHighestLevelStructureByBuildingType(
                StructureType.Headquarters)?.Level >= Realm.GetMaxCrossRealmLevel()))
            return true;
        return RealmCache.Get(player.GetRealmUid())?.Realm?.CanRelocateTo(realm.UniqueId) == true;
    }

    public static bool IsClosedRegion(Realm realm) => !CanRelocateTo(realm);

    /// <summary>Whether the player lives there now.</summary>
    public static bool IsOwn(Realm realm) => Player.GetCurrentPlayer()?.GetRealmUid() == realm.UniqueId;

    /// <summary>The same for the player's own region, which is open until it closes for all.</summary>
    public static bool IsClosedToPlayer(Realm realm) => IsOwn(realm) ? realm.Shutdown : IsClosedRegion(realm);

    /// <summary>What the button says that leads there.</summary>
    public static string GetVisitText(Realm realm) => LanguageContext.GetText(IsOwn(realm) ? "view_my_region" : "visit_region");

    /// <summary>Shows the region on the world map, in place of the window that has offered it.</summary>
    public static void Visit(Realm realm)
    {
        // It may have closed since the player was there. For a first visit the server has to be asked, as it counts them.
        if (RealmController.Get()?.GetRealmCache(realm.UniqueId, autoRequestRealm: false) is { Realm: not null } known)
            known.SetRealm(realm);
        ActivityQueue.CloseAnd(() => new ViewRegionAction(realm.UniqueId).ShowRegion());
    }

    public static string GetPopulationLanguageTag(RealmPopulation population) =>
        populations.Key(population) ?? populations.Key(RealmPopulation.VeryHigh)!;

    public static string GetPopulationTranslatedEntry(RealmPopulation population) =>
        LanguageContext.GetText(GetPopulationLanguageTag(population));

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
        players.Count(player => player.GetHome() is { } other && IsCityNearHome(home, other));

    public static bool IsCityNearHome(City home, City target) =>
        Math.Abs(home.X - target.X) <= Neighbourhood && Math.Abs(home.Y - target.Y) <= Neighbourhood;

    /// <summary>Goes to where most of an alliance's members live.</summary>
    public static void FindHivePosition(IReadOnlyList<Player> players)
    {
        if (players.Select(static one => one.GetHome()).OfType<City>()
            .MaxBy(home => GetNumFacilitiesAroundHome(home, players)) is { } middle)
            WorldMapController.Get()?.ZoomToTile(middle.X, middle.Y);
    }
}
