/*
 * Tracks a drone's missions and target; CompleteTime may be null here, though the document's field
 * can't.
 */
namespace Solvane.ClientCore.Data;

public partial class Drone : GameData
{
    [From("complete_ts")] public long? CompleteTime { get; set; }
    [From("missions")] public readonly List<DroneMission> missions = [];
    [From("target_mission_subtype")] public string? TargetMissionSubtype { get; set; }
    public GameTimer? droneTimer;
}
