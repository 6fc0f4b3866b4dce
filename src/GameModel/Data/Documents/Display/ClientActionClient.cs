/*
 * Common base of client actions, which ClientActionFactory creates by subtype.
 */
namespace Solvane.GameModel.Data;

[Document("client_action", Client = true, Factory = typeof(ClientActionFactory))]
public partial class ClientActionClient : ClientGameMold
{
    [Key] public string? name;
}
