/*
 * Describes a branch of a tutorial by its prerequisites and the substeps that make it up.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("tutorial_branch", Client = true)]
public partial class TutorialBranchClient : ClientGameMold
{
    [Key(EmptyList)] public TutorialPrerequisiteClient[]? prerequisites;
    [Key] public TutorialSubstepClient[]? substeps;
}
