namespace Solvane.GameModel.Rules;

public static class SharedLandmarkUtils
{
    private const int CapitalReach = 2;
    private const int LandmarkReach = 1;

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

    public static int GetLandmarkHealthPercentage() => ServerConfigKeys.CapturableHealthPerc.Value;

    /// <summary>How long a landmark burns before it can be taken again.</summary>
    public static long GetAblazeLockTime() => ServerConfigKeys.CapturableLockSeconds.Value;
}
