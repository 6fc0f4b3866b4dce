/*
 * Gives a target subtype a multiplier and a window in seconds, and exposes that subtype through
 * IDataTarget; ChallengeMold lists these in active_subtypes.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("active_subtype", Runtime = typeof(ActiveSubtype))]
public partial class ActiveSubtypeMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key(Lenient | Quiet)] public long start_seconds;
    [Key(Lenient | Quiet)] public long end_seconds;
    [Key(Lenient)] public double multiplier;

    public string? GetTargetSubtype() => target_subtype;
}
