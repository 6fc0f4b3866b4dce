/*
 * Pairs a list of prerequisites with the substeps that belong to one branch of a
 * BranchingStepClient.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("tutorial_branch", Client = true)]
public partial class TutorialBranchClient : ClientGameMold
{
    /// <summary>
    /// Carries the EmptyList option, unlike the prerequisites of TutorialClient, which use a plain
    /// Key.
    /// </summary>
    [Key(EmptyList)] public TutorialPrerequisiteClient[]? prerequisites;
    /// <summary>
    /// Elements go through the same subtype lookup as the substeps of a step, so a branch can
    /// contain further branches.
    /// </summary>
    [Key] public TutorialSubstepClient[]? substeps;
}
