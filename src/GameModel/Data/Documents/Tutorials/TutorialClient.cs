namespace Solvane.GameModel.Data;

[Document("tutorial", Client = true)]
public partial class TutorialClient : ClientGameMold
{
    [Key] public TutorialStepClient[]? steps;
    [Key] public TutorialPrerequisiteClient[]? prerequisites;

    /// <summary>The tutorial starts only when it is asked for.</summary>
    [Key] public bool manual_trigger;
}
