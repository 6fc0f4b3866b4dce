/*
 * Lists a drone's missions and names the target mission by subtype, which JSON null sets to null.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("drone", Runtime = typeof(Drone))]
public partial class DroneMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long complete_ts;
    [Key] public DroneMissionMold[]? missions;
    [Key(OrNull)] public string? target_mission_subtype;
}
