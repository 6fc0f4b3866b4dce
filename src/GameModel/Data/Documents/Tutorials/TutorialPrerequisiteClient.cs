/*
 * Holds one condition as key and value parameters, for whole tutorials and for branches alike.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_prerequisite", Client = true)]
public partial class TutorialPrerequisiteClient : ClientGameMold
{
    [Key] public KeyValueParamClient[]? parameters;
}
