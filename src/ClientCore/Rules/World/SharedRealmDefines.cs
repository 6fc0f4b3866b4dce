namespace Solvane.ClientCore.Rules;

/// <summary>How realms are divided, and which one is the last.</summary>
public static class SharedRealmDefines
{
    /// <summary>The tiles along a side of a grid.</summary>
    public static int GridSize => ServerConfigKeys.GridTileSize.Value;

    public static float GridSizeInverted => 1f / GridSize;

    /// <summary>The location that rules a realm; null when realms have none.</summary>
    public static string? CapitalLandmarkSubtype => ServerConfigKeys.MothershipSubtype.Value;

    public static long EndGameRealmUid => ServerConfigKeys.PrimaryUid.Value;

    public static string EndGameRealmSubtype => ServerConfigKeys.PrimaryRealm.Value;

    public static RealmVectorStruct GetGrid(int tileX, int tileY) =>
        GridSize is not 0 and var size ? new(tileX / size, tileY / size) : default;

    public static bool IsValidCoordinate(int max, int x, int y) => x >= 0 && y >= 0 && x < max && y < max;
}
