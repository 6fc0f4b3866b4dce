namespace Solvane.GameModel.WorldMap;

/// <summary>Puts the ground of the viewed realm into the scene.</summary>
public interface IWorldBuilder
{
    /// <summary>The middle of a tile in the scene.</summary>
    Vector3 GetWorldPositionCenter(int tileX, int tileY);

    /// <summary>How many tiles around the view are drawn too.</summary>
    int GetVisibilityPadding(string realmSubtype);

    /// <summary>The tile at a point of the ground.</summary>
    RealmVectorStruct GetTilePosition(float worldX, float worldZ);

    /// <summary>Another kind of terrain is viewed now.</summary>
    void OnWorldChanged();

    /// <summary>Another realm is viewed now; what stands on the terrain may look different there.</summary>
    void RefreshWorldObjects();

    /// <summary>Null where territory is not drawn.</summary>
    ITerritoryBuilder? GetTerritoryBuilder();
}

public interface ITerritoryBuilder
{
    void SetRealmUid(long realmUid);
}
