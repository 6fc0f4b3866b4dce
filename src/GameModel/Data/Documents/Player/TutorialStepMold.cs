/*
 * Holds the reward attached to one step of a TutorialMold.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_step", Runtime = typeof(TutorialStep))]
public partial class TutorialStepMold : JsonGameMold
{
    [Key] public RewardMold? reward;
}
