/*
 * States how much of a target subtype something costs; prices are arrays of these.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("cost", Runtime = typeof(Cost))]
public partial class CostMold : JsonGameMold, IDataTarget
{
    [Key(Interned)] public string? target_subtype;
    [Key(Lenient)] public long quantity;

    public string? GetTargetSubtype() => target_subtype;
}
