/*
 * Adds display data and client actions to the document name that ObjectiveMold also uses.
 */
namespace Solvane.GameModel.Data;

[Document("objective", Client = true)]
public partial class ObjectiveClient : ClientGameMold
{
    [Key] public string? soft_tutorial_type;
    [Key] public TranslateEntryClient? description;
    [Key] public ClientActionClient[]? client_actions;
}
