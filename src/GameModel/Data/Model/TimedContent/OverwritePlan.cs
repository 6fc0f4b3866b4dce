/*
 * Wraps a list of overwrite schedules read from one key.
 */
namespace Solvane.GameModel.Data;

public partial class OverwritePlan : GameData
{
    [From("schedule")] public List<OverwriteSchedule> OverwriteSchedule { get; } = [];
}
