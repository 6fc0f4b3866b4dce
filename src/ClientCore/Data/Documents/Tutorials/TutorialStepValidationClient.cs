/*
 * Supplies a tutorial step's validation with its key and value parameters.
 */
namespace Solvane.ClientCore.Data;

[Document("tutorial_step_validation", Client = true)]
public partial class TutorialStepValidationClient : ClientGameMold
{
    [Key] public KeyValueParamClient[]? parameters;
}
