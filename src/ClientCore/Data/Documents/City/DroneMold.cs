/*
 * Describes a drone for the runtime Drone, whose From keys match these field names; rename both
 * together.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("drone", Runtime = typeof(Drone))]
public partial class DroneMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long complete_ts;
    [Key] public DroneMissionMold[]? missions;
    [Key(OrNull)] public string? target_mission_subtype;
}
