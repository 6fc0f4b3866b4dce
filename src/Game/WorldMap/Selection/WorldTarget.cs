namespace Solvane.Game.WorldMap;

/// <summary>A window about a place or march of the world map. It is told of it before it is shown.</summary>
public interface IWorldTargetPanel
{
    void SetTarget(WorldTarget target);
}

/// <summary>
/// A tile of the realm that is viewed, and the march that was chosen there. What stands on the tile is looked up anew each time.
/// </summary>
public sealed record WorldTarget(long RealmUid, RealmVector Position, March? March)
{
    /// <summary>Null while nothing is known of the tile.</summary>
    public RealmGridData? Grid => Cache?.GetGridDataFromTile(Position.x, Position.y);

    public Location? Location => Grid?.GetLocationAt(Position.x, Position.y);

    public RealmCity? City => Grid?.GetRealmCityAt(Position.x, Position.y);

    /// <summary>The headquarters of an alliance.</summary>
    public TerritoryNode? Node => Grid?.GetTerritoryNodeAt(Position.x, Position.y);

    public bool HasPlace => City != null || Location != null || Node != null;

    /// <summary>The silo that covers the tile.</summary>
    public Location? Silo => SharedLandmarkUtils.FindSilo(Cache, Position.x, Position.y);

    /// <summary>The capital landmark, if the tile is one of those around it.</summary>
    public Location? Mothership => SharedLandmarkUtils.FindCapital(Cache, Position.x, Position.y);

    public RealmCache? Cache => RealmCache.Get(RealmUid);

    /// <summary>Hills, water and what belongs to a landmark. Terrain that is not there yet blocks nothing.</summary>
    public bool IsBlocked => Silo != null || Mothership != null
        || SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap?.IsBlocked(
            Position.x, Position.y) == true;

    /// <summary>The silo or landmark that stands on the tile, and on those around its middle.</summary>
    public Location? WidePlace => Silo ?? (Mothership is { } landmark && IsCoreOf(landmark) ? landmark : null);

    /// <summary>Whether the tile is the landmark itself, where nobody can deploy.</summary>
    public bool IsCoreOf(Location mothership) => Math.Abs(Position.x - mothership.X) <= 1 && Math.Abs(Position.y - mothership.Y) <= 1;
}
