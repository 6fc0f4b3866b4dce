namespace Solvane.Game.WorldMap;

/// <summary>The pools of everything that stands on tiles, one for each template.</summary>
public sealed class PlacePools(Transform parent) : WorldMapObjectPoolManager
{
    private readonly TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
    private readonly Dictionary<IWorldMapPoolable, WorldMapObjectPool> pools = [];

    /// <summary>Makes some of what every map shows, so that the first view of it comes at once.</summary>
    public void Fill()
    {
        (IWorldMapPoolable Template, int Count)[] first =
        [
            (resources.resourceIndicator, 5), (resources.neutroniumTemplate, 5), (resources.alienActivityTemplate, 5),
            (resources.alienActivityMaxTemplate, 1), (resources.alienActivityHiveTemplate, 1),
            (resources.sharedOutpostTemplate, 5), (resources.sharedCityTemplate, 10),
        ];
        foreach ((IWorldMapPoolable template, int count) in first)
            GetPool(template).Fill(count);
    }

    public WorldMapObjectPool GetPool(City city) =>
        GetPool(city.IsOutpost() ? resources.sharedOutpostTemplate : resources.sharedCityTemplate);

    /// <summary>Where the headquarters of alliances are taken from.</summary>
    public WorldMapObjectPool GetNodePool() => GetPool(resources.territoryNodeTemplate);

    /// <summary>Null for a location of no known kind.</summary>
    public WorldMapObjectPool? GetPool(Location location) => resources.GetTemplate(location) is { } template ? GetPool(template) : null;

    /// <summary>Whatever shows the location: one that was emptied or beaten has no pool of its own any more.</summary>
    public void TakeBack(Location gone)
    {
        foreach (WorldMapObjectPool pool in pools.Values)
        {
            if (pool.GetObjectAt(gone.X, gone.Y) is AbstractLocationCanvas shown && shown.GetLocation()?.UniqueId == gone.UniqueId)
                pool.Deactivate(shown);
        }
    }

    public void DeactivateOutOfBounds(Func<int, int, bool> isSeen)
    {
        foreach (WorldMapObjectPool pool in pools.Values)
            pool.DeactivateOutOfBounds(isSeen);
    }

    public void DeactivateCities()
    {
        GetPool(resources.sharedCityTemplate).DeactivateActiveObjects();
        GetPool(resources.sharedOutpostTemplate).DeactivateActiveObjects();
    }

    private WorldMapObjectPool GetPool(IWorldMapPoolable template)
    {
        if (!pools.TryGetValue(template, out WorldMapObjectPool? pool))
            GetObjectPools().Add(pools[template] = pool = new WorldMapObjectPool(parent, template) { Manager = this });
        return pool;
    }
}
