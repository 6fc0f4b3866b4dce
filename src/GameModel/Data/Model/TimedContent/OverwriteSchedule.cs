/*
 * Plans one overwrite by subtype, with its week, day, time and duration, and a flag that leaves
 * out new realms.
 */
namespace Solvane.GameModel.Data;

public partial class OverwriteSchedule : GameData
{
    [From("day")] public string Day { get; set; } = "";
    [From("time")] public string Time { get; set; } = "";
    [From("duration")] public int Duration { get; set; }
    [From("exclude_new_realms")] public bool ExcludeNewRealms { get; set; }
    [From("week")] public int Week { get; set; }
    [From("overwrite_subtype")] public string OverwriteSubtype { get; set; } = "";
}
