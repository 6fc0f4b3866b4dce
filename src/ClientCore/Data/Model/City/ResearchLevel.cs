/*
 * Describes what one research level demands and what it gives. The lists start empty, so they can
 * be looped over without a null check, whereas the reward may be null.
 */
namespace Solvane.ClientCore.Data;

public partial class ResearchLevel : GameData
{
    [From("upgrade_cost")] public int UpgradeCost { get; set; }
    [From("power")] public long PowerGain { get; set; }
    [From("cooldown")] public int Cooldown { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("stats")] public readonly List<Stat> stats = [];
    [From("buffs")] public readonly List<Buff> buffs = [];
}
