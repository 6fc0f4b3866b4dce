/*
 * Document that keeps the assigned realms of a realm war history.
 */
namespace Solvane.GameModel.Data;

[Document("realm_war_history", Runtime = typeof(RealmWarHistory))]
public partial class RealmWarHistoryMold : JsonGameMold
{
    [Key] public AssignedRealmMold[]? assigned_realms;
}
