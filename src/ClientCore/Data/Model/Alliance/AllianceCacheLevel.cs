/*
 * Pairs the experience a cache level requires with its stats.
 */
namespace Solvane.ClientCore.Data;

public partial class AllianceCacheLevel : GameData
{
    [From("xp_required")] public long XpRequired { get; set; }
    [From("stats")] public readonly List<Stat> stats = [];
}
