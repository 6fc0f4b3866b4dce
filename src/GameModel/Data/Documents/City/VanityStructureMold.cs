/*
 * Describes a vanity structure as data that can be previewed, priced and handed out as a reward,
 * with the quantity reached through the reward methods.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("vanity_structure", Runtime = typeof(VanityStructure))]
public partial class VanityStructureMold : JsonGameMold, IPreviewStructure, IRewardable
{
    [Key] public string? name;
    [Key] public int quantity;
    [Key(SkipNull)] public string? coordinates;
    [Key] public int width;
    [Key] public int height;
    [Key(Lenient | Quiet)] public int limit;
    [Key] public CostMold[]? costs;
    [Key] public RequirementMold[]? requirements;

    public string? GetName() => name;

    public string? GetSubtype() => subtype;

    public long GetQuantity() => quantity;

    /// <summary>
    /// The field is an int, so the value has to fit one.
    /// </summary>
    public void SetQuantity(long value) => quantity = (int)value;
}
