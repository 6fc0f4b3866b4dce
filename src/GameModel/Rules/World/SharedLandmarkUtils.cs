namespace Solvane.GameModel.Rules;

public static class SharedLandmarkUtils
{
    /// <summary>How far the capital and the ground from which it is won go beyond its middle, on both axes.</summary>
    public const int CapitalReach = 2;

    /// <summary>The same of silos and all other landmarks.</summary>
    public const int LandmarkReach = 1;

    public static bool IsLocationLandmark(string? locationSubtype) => LandmarkTypeConverter.Get(locationSubtype) != LandmarkType.Unknown;

    /// <summary>The landmark that covers the tile; in any realm when none is named.</summary>
    public static LocationMold? GetClientLandmarkAt(string? realmSubtype, int x, int y)
    {
        return SharedPlayerUtils.GetInstanceManager()?.LocationCache.LandmarkLocations.FirstOrDefault(Covers);

        bool Covers(LocationMold landmark)
        {
            int reach = landmark.subtype == SharedRealmDefines.CapitalLandmarkSubtype ? CapitalReach : LandmarkReach;
            return landmark.valid_tiles is [{ } tile, ..]
                && (string.IsNullOrEmpty(realmSubtype) || landmark.spawn_realm_subtype == realmSubtype)
                && Math.Abs(tile.x - x) <= reach
                && Math.Abs(tile.y - y) <= reach;
        }
    }

    /// <summary>The silo that covers the tile, if that is known.</summary>
    public static Location? FindSilo(RealmCache? realm, int x, int y) =>
        Find(realm, SharedWonderUtils.MissileSiloSubtype, x, y, LandmarkReach);

    /// <summary>The capital, if the tile is one of those around it.</summary>
    public static Location? FindCapital(RealmCache? realm, int x, int y) =>
        Find(realm, SharedRealmDefines.CapitalLandmarkSubtype, x, y, CapitalReach);

    public static int GetLandmarkHealthPercentage() => ServerConfigKeys.CapturableHealthPerc.Value;

    /// <summary>How long a landmark burns before it can be taken again.</summary>
    public static long GetAblazeLockTime() => ServerConfigKeys.CapturableLockSeconds.Value;

    private static Location? Find(RealmCache? realm, string? subtype, int x, int y, int reach) =>
        realm?.GetAdjacentLocation(subtype, x, y, (2 * reach) + 1, (2 * reach) + 1);
}
