/*
 * Holds one step validation as parameters, in the same shape as TutorialPrerequisiteClient.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_step_validation", Client = true)]
public partial class TutorialStepValidationClient : ClientGameMold
{
    [Key] public KeyValueParamClient[]? parameters;
}
