/*
 * Holds one level of an objective and answers which requirements it asks for.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("objective_level", Runtime = typeof(ObjectiveLevel))]
public partial class ObjectiveLevelMold : JsonGameMold
{
    [Key] public RewardMold? reward;
    [Key(Lenient)] public long power;
    [Key] public RequirementMold[]? requirements;

    /// <summary>
    /// Needs exactly one non-null entry, so a null, empty or longer array gives false; level and
    /// quantity are not compared.
    /// </summary>
    public bool HasSingleRequirement(string? requirement, string? target) =>
        requirements is [{ } only] && only.subtype == requirement && only.target_subtype == target;

    /// <summary>
    /// Matches level and quantity exactly: an entry with quantity 20 does not satisfy 10. Null
    /// entries are skipped, and a null array gives false.
    /// </summary>
    public bool HasRequirement(string? requirement, string? target, int level, int quantity) =>
        requirements?.Any(entry => entry != null && entry.level == level && entry.quantity == quantity
            && entry.target_subtype == target && entry.subtype == requirement) == true;
}
