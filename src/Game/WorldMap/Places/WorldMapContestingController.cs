namespace Solvane.Game.WorldMap;

/// <summary>Marks the free ground around cities that their alliances are about to win.</summary>
/// <param name="map">Whose realm is viewed.</param>
/// <param name="parent">Where marks are made.</param>
public sealed class WorldMapContestingController(WorldMapController map, Transform parent)
{
    private const float MarkHeight = 55;

    private readonly Dictionary<long, List<SimplePoolableObject>> layers = [];
    private readonly Dictionary<SimplePoolableObject, WorldMapObjectPool> pools = [];

    private RealmCache? Cache => RealmController.Get()?.GetRealmCache(map.GetViewingRealm(), autoRequestRealm: true);

    /// <summary>Looks at the tiles around a city again.</summary>
    public void UpdateCity(City city)
    {
        if (city.Owner is not { } owner || !owner.HasAlliance() || !owner.CanCaptureTerritory())
            return;
        long uid = city.GetUniqueId();
        if (IsContestingTerritory(city))
            Show(city, owner, layers.TryGetValue(uid, out List<SimplePoolableObject>? known) ? known : layers[uid] = []);
        else
            Forget(city);
    }

    /// <summary>The city is off the map, or wins nothing any more.</summary>
    public void Forget(City city)
    {
        if (layers.Remove(city.GetUniqueId(), out List<SimplePoolableObject>? ended))
            ended.ForEach(Release);
    }

    public void Reset()
    {
        foreach (List<SimplePoolableObject> marks in layers.Values)
            marks.ForEach(Release);
        layers.Clear();
    }

    public bool IsContestingTerritory(City city) => RealmCache.CanContest(city) && HasTickingTiles(city);

    /// <summary>Whether free ground beside the city waits to be won.</summary>
    public bool HasTickingTiles(City city) =>
        TileArea.SurroundingVectors.Any(step => Cache?.IsContestable(city.X + step.x, city.Y + step.y) == true);

    private void Show(City city, Player owner, List<SimplePoolableObject> marks)
    {
        WorldMapObjectPool pool = GetPoolForAlignment(Player.GetCurrentPlayer()?.GetAlignmentWith(owner));
        foreach (SimplePoolableObject mark in marks.FindAll(one => !IsWonBy(owner, one.GetX(), one.GetY()) || !IsBeside(city, one)))
        {
            marks.Remove(mark);
            Release(mark);
        }

        foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
        {
            (int x, int y) = (city.X + step.x, city.Y + step.y);
            // Another city of the alliance may have marked the tile.
            if (!IsWonBy(owner, x, y) || pool.GetObjectAt(x, y) != null)
                continue;
            var mark = (SimplePoolableObject)pool.Activate(x, y, default)!;
            mark.Transform.Position = map.GetPosition(x, y, MarkHeight);
            marks.Add(mark);
        }
    }

    private static bool IsBeside(City city, SimplePoolableObject mark) =>
        Math.Max(Math.Abs(mark.GetX() - city.X), Math.Abs(mark.GetY() - city.Y)) == 1;

    private bool IsWonBy(Player owner, int x, int y) =>
        Cache is { } cache && cache.IsContestable(x, y) && !cache.IsContestedByEnemy(owner, x, y);

    private WorldMapObjectPool GetPoolForAlignment(PlayerAlignmentType? alignment)
    {
        TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
        SimplePoolableObject template = alignment switch
        {
            PlayerAlignmentType.Friendly => resources.contestedTerritoryFriendly,
            PlayerAlignmentType.NonAggression => resources.contestedTerritoryNAP,
            _ => resources.contestedTerritoryUnfriendly,
        };
        if (!pools.TryGetValue(template, out WorldMapObjectPool? pool))
            pools[template] = pool = new WorldMapObjectPool(parent, template);
        return pool;
    }

    private void Release(SimplePoolableObject mark) =>
        pools.Values.First(pool => pool.ActiveObjects.Contains(mark)).Deactivate(mark);
}
