/*
 * Names the target subtype of an active stat and exposes it through IDataTarget.
 */
namespace Solvane.GameModel.Data;

[Document("active_stat", Runtime = typeof(ActiveStat))]
public partial class ActiveStatMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;

    public string? GetTargetSubtype() => target_subtype;
}
