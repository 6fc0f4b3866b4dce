/*
 * Forms one entry of HeroSkill.levels, indexed by the points spent.
 */
namespace Solvane.ClientCore.Data;

public partial class HeroSkillLevel : GameData
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("stats")] public readonly List<Stat> stats = [];
}
