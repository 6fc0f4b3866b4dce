/*
 * Holds one objective level: its requirements, an optional reward and its power.
 */
namespace Solvane.ClientCore.Data;

public partial class ObjectiveLevel : GameData
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("reward")] public Reward? Reward { get; set; }
    [From("power")] public long Power { get; set; }
}
