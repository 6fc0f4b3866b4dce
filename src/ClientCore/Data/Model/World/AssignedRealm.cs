/*
 * Holds a realm's points in a war; RealmWar compares Points to find the winner.
 */
namespace Solvane.ClientCore.Data;

public partial class AssignedRealm : GameData
{
    [From("realm")] public long Realm { get; set; }
    [From("points")] public long Points { get; set; }
    [From("point_history")] public string? PointHistory { get; set; }
    public long cachedLastHourValue;
}
