namespace Solvane.Game.WorldMap;

/// <summary>Marks the free ground around cities that their alliances are about to win.</summary>
/// <param name="map">Whose realm is viewed.</param>
/// <param name="parent">Where marks are made.</param>
public sealed class WorldMapContestingController(WorldMapController map, Transform parent)
{
    private const float MarkHeight = 55;

    private readonly Dictionary<long, WorldMapContestingLayer> layers = [];
    private readonly Dictionary<SimplePoolableObject, WorldMapObjectPool> pools = [];

    internal RealmCache? Cache => RealmCache.Get(map.GetViewingRealm());

    /// <summary>Looks at the tiles around a city again.</summary>
    public void UpdateCity(City city)
    {
        // Its owner may have left the alliance.
        if (city.Owner is not { } owner || !owner.HasAlliance() || !owner.CanCaptureTerritory() || !IsContestingTerritory(city))
        {
            Forget(city);
            return;
        }

        if (!layers.TryGetValue(city.GetUniqueId(), out WorldMapContestingLayer? layer))
            layers[city.GetUniqueId()] = layer = new WorldMapContestingLayer(this);
        layer.SetCity(city);
    }

    /// <summary>The city is off the map, or wins nothing any more. What it shared with its neighbours stays theirs.</summary>
    public void Forget(City city)
    {
        if (!layers.Remove(city.GetUniqueId(), out WorldMapContestingLayer? ended))
            return;
        ended.HideObjects();
        ShowAround(ended.GetCity().X, ended.GetCity().Y, distance: 2);
    }

    /// <summary>Whose the tile is, or who stands beside it, has changed. A city there may begin to win it.</summary>
    public void UpdateTile(int x, int y)
    {
        foreach (RealmVectorStruct tile in TileArea.Around(x, y, distance: 1))
        {
            if (map.IsWithinCameraTileBounds(tile.x, tile.y)
                && Cache?.GetGridDataFromTile(tile.x, tile.y)?.GetCityAt(tile.x, tile.y) is { } city)
                UpdateCity(city);
        }

        ShowAround(x, y, distance: 1);
    }

    /// <summary>Forgets the cities outside the tiles from <paramref name="a"/> to <paramref name="b"/>.</summary>
    public void DeactivateOutOfBounds(RealmVectorStruct a, RealmVectorStruct b)
    {
        foreach ((long uid, WorldMapContestingLayer layer) in layers)
        {
            City city = layer.GetCity();
            if (city.X >= a.x && city.Y >= a.y && city.X <= b.x && city.Y <= b.y)
                continue;
            layer.HideObjects();
            layers.Remove(uid);
        }
    }

    public void Reset()
    {
        foreach (WorldMapContestingLayer layer in layers.Values)
            layer.HideObjects();
        layers.Clear();
    }

    public bool IsContestingTerritory(City city) => RealmCache.CanContest(city) && HasTickingTiles(city);

    /// <summary>Whether free ground beside the city waits to be won.</summary>
    public bool HasTickingTiles(City city) =>
        TileArea.SurroundingVectors.Any(step => Cache?.IsContestable(city.X + step.x, city.Y + step.y) == true);

    /// <summary>A new mark in the colour of the city's owner; null where there is one.</summary>
    internal SimplePoolableObject? Mark(Player owner, int x, int y)
    {
        WorldMapObjectPool pool = GetPoolForAlignment(Player.GetCurrentPlayer()?.GetAlignmentWith(owner));
        if (pool.GetObjectAt(x, y) != null)
            return null;
        var mark = (SimplePoolableObject?)pool.Activate(x, y, default);
        mark?.Transform.Position = map.GetPosition(x, y, MarkHeight);
        return mark;
    }

    internal void Release(SimplePoolableObject mark) =>
        pools.Values.First(pool => pool.ActiveObjects.Contains(mark)).Deactivate(mark);

    private void ShowAround(int x, int y, int distance)
    {
        foreach (WorldMapContestingLayer layer in layers.Values)
        {
            if (Math.Max(Math.Abs(layer.GetCity().X - x), Math.Abs(layer.GetCity().Y - y)) <= distance)
                layer.ShowObjects();
        }
    }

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
}
