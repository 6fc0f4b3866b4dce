using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("requirement", Runtime = typeof(Requirement))]
public partial class RequirementMold : JsonGameMold, IDataTarget, IRequirement
{
    [Key(Interned)] public string? target_subtype;
    [Key] public int quantity;
    [Key] public int level;

    /// <summary>The second that the level stands for. All of its 32 bits count, so there are such seconds until 2106.</summary>
    public long Time
    {
        get => (uint)level;
        set => level = (int)value;
    }

    public string? GetTargetSubtype() => target_subtype;
}
