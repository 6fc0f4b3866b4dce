using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.ClientCore.WorldMap;

/// <summary>Finds the pools for one type of what stands on the map.</summary>
public interface IWorldMapObjectPoolIdentifier
{
    /// <summary>Answers one of the two, at once or later.</summary>
    void GetObjectPool(Terrain worldMap, IRealmLocation location, Action<WorldMapObjectPool?> onSuccess, Action onFail, int priority);

    RealmLocationType GetPoolType();

    /// <summary>Whether the location has an object of its own and needs no pool.</summary>
    bool IsCustomWorldMapObject(IRealmLocation location);
}
