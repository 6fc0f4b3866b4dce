/*
 * Holds a carrier that has been assigned, with its active stats.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("assigned_carrier", Runtime = typeof(AssignedCarrier))]
public partial class AssignedCarrierMold : JsonGameMold
{
    [Key(Lenient)] public long id;
    /// <summary>
    /// Two keys are declared for this field, an unnamed one and "_subtype"; the level and rank
    /// below follow the same pattern.
    /// </summary>
    [Key(Lenient | Quiet), Key("_subtype", Lenient | Quiet)] public string? _carrier_subtype;
    [Key(Lenient | Quiet), Key("_level", Lenient | Quiet)] public int _carrier_level;
    [Key(Lenient | Quiet), Key("_rank", Lenient | Quiet)] public int _carrier_rank;
    [Key] public ActiveStatMold[]? active_stats;
}
