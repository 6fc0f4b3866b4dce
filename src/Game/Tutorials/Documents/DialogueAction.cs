using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Somebody speaks to the player, who may also say no. Then the tutorial does not come back.</summary>
public sealed class DialogueAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private readonly TutorialDialogueSubstepClient spoken = (TutorialDialogueSubstepClient)step.clientData;
    private TutorialDialoguePanel? card;

    /// <summary>The card waits for its turn. Whoever closes it without an answer, such as with a key, does not want to either.</summary>
    protected override bool Show()
    {
        if (card is { IsLeft: true })
            Decline();
        if (card == null)
        {
            card = UIController.Window<TutorialDialoguePanel>();
            card?.Show(spoken, Complete, Decline);
        }

        return true;
    }

    private void Decline()
    {
        new CompleteTutorialTask(GetTutorial().tutorialSubtype).Execute();
        Skip();
    }
}
