/*
 * Describes a research with its level table and, in live data, the current level and running
 * upgrade. The level is an index into the table.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("research", Runtime = typeof(Research))]
public partial class ResearchMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public ResearchCategoryMold? category;
    [Key] public ResearchLevelMold[]? levels;
    [Key] public int level;
    [Key(Lenient | Quiet)] public long upgrade_ts;
    [Key(Lenient | Quiet)] public long cooldown_ts;
    [Key] public bool ally_upgrade;
    [Key] public bool help_request_allowed;
    /// <summary>
    /// Stays at -1 until an id is read.
    /// </summary>
    [Key(Lenient | Quiet)] public long help_request_id = -1;
    [Key] public bool free_boosted;
    [Key(Lenient | Quiet)] public int upgrading_for;

    /// <summary>
    /// Level 0 has an entry too, so the highest level is one below the table's size: 11 entries
    /// give 10.
    /// </summary>
    public int GetMaxLevel() => levels.GetSafeArrayDimension() - 1;

    /// <summary>The entry of a level; null outside the table.</summary>
    public ResearchLevelMold? GetLevelAt(int level) => levels.At(level);

    public string? GetName() => name;
}
