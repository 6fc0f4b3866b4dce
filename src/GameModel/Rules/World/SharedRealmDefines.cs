namespace Solvane.GameModel.Rules;

/// <summary>How realms are divided, and which one is the last.</summary>
public static class SharedRealmDefines
{
    /// <summary>The tiles along a side of a grid.</summary>
    public static int GridSize => GetGridTileSize(ServerConfig.Current);

    public static float GridSizeInverted => 1f / GridSize;

    /// <summary>The location that rules a realm; null when realms have none.</summary>
    public static string? CapitalLandmarkSubtype => GetCapitalLandmarkSubtype(ServerConfig.Current);

    public static long EndGameRealmUid => GetEndGameRealmUid(ServerConfig.Current);

    public static string EndGameRealmSubtype => GetEndGameRealmSubtype(ServerConfig.Current);

    public static int GetGridTileSize(ServerConfig? config) => ServerConfigKeys.GridTileSize.Read(config);

    public static string? GetCapitalLandmarkSubtype(ServerConfig? config) => ServerConfigKeys.MothershipSubtype.Read(config);

    public static long GetEndGameRealmUid(ServerConfig? config) => ServerConfigKeys.PrimaryUid.Read(config);

    public static string GetEndGameRealmSubtype(ServerConfig? config) => ServerConfigKeys.PrimaryRealm.Read(config);

    public static RealmVectorStruct GetGrid(int tileX, int tileY) =>
        GridSize is not 0 and var size ? new(tileX / size, tileY / size) : default;

    public static bool IsValidCoordinate(int max, int x, int y) => x >= 0 && y >= 0 && x < max && y < max;
}
