/*
 * States a requirement as a target subtype with a quantity and a level; it only holds them, and
 * the check happens elsewhere.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("requirement", Runtime = typeof(Requirement))]
public partial class RequirementMold : JsonGameMold, IDataTarget, IRequirement
{
    [Key(Interned)] public string? target_subtype;
    [Key] public int quantity;
    [Key] public int level;

    public string? GetTargetSubtype() => target_subtype;
}
