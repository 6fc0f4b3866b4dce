/*
 * Pairs a step number with a step list that cannot be replaced.
 */
namespace Solvane.ClientCore.Data;

public partial class Tutorial : GameData
{
    [From("step")] public int Step { get; set; }
    [From("steps", IsFixed = true)] public readonly List<TutorialStep> steps = [];
}
