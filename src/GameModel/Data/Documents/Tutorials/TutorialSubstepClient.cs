/*
 * Serves as the base of the substep classes and names TutorialClientFactory as the factory that
 * chooses between them.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_substep", Client = true, Factory = typeof(TutorialClientFactory))]
public partial class TutorialSubstepClient : ClientGameMold
{
    [Key] public string? name;
}
