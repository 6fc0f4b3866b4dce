using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("requirement", Runtime = typeof(Requirement))]
public partial class RequirementMold : JsonGameMold, IDataTarget, IRequirement
{
    [Key(Interned)] public string? target_subtype;
    [Key] public int quantity;
    [Key] public int level;

    public string? GetTargetSubtype() => target_subtype;
}
