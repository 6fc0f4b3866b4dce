namespace Solvane.Game.WorldMap;

/// <summary>The pools of everything that stands on tiles, one for each template.</summary>
public sealed class WorldMapObjectPools(Transform parent)
{
    private readonly TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
    private readonly Dictionary<IWorldMapPoolable, WorldMapObjectPool> pools = [];

    public IReadOnlyCollection<WorldMapObjectPool> All => pools.Values;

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
            Of(template).Fill(count);
    }

    public WorldMapObjectPool Of(City city) => Of(city.IsOutpost() ? resources.sharedOutpostTemplate : resources.sharedCityTemplate);

    /// <summary>Null for a location of no known kind.</summary>
    public WorldMapObjectPool? Of(Location location) => resources.GetTemplate(location) is { } template ? Of(template) : null;

    /// <summary>Takes back what stands outside the tiles. The raids' huge enemies stay, as they are seen from afar.</summary>
    public void DeactivateOutOfBounds(RealmVectorStruct a, RealmVectorStruct b)
    {
        foreach ((IWorldMapPoolable template, WorldMapObjectPool pool) in pools)
        {
            if (template != resources.alienMegashipTemplate && template != resources.titanicStriderTemplate)
                pool.DeactivateOutOfBounds(a, b);
        }
    }

    public void DeactivateCities()
    {
        Of(resources.sharedCityTemplate).DeactivateActiveObjects();
        Of(resources.sharedOutpostTemplate).DeactivateActiveObjects();
    }

    public void DeactivateAll()
    {
        foreach (WorldMapObjectPool pool in pools.Values)
            pool.DeactivateActiveObjects();
    }

    private WorldMapObjectPool Of(IWorldMapPoolable template)
    {
        if (!pools.TryGetValue(template, out WorldMapObjectPool? pool))
            pools[template] = pool = new WorldMapObjectPool(parent, template);
        return pool;
    }
}
