/*
 * Describes one step of a tutorial: its validations and the substeps it consists of.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_step", Client = true)]
public partial class TutorialStepClient : ClientGameMold
{
    [Key] public TutorialStepValidationClient[]? validations;
    [Key] public TutorialSubstepClient[]? substeps;
}
