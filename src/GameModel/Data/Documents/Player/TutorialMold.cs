/*
 * Tracks the current step of a tutorial beside its list of steps.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial", Runtime = typeof(Tutorial))]
public partial class TutorialMold : JsonGameMold
{
    [Key] public int step;
    [Key] public TutorialStepMold[]? steps;

    /// <summary>
    /// Derived from the steps array, independent of the current step.
    /// </summary>
    public int GetStepCount() => steps.GetSafeArrayDimension();
}
