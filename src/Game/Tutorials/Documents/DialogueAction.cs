using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Somebody speaks to the player, who may also say no. Then the tutorial does not come back.</summary>
public sealed class DialogueAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private const float SecondsAfterGreetings = 1;

    private readonly TutorialDialogueSubstepClient spoken = (TutorialDialogueSubstepClient)step.clientData;
    private TutorialDialoguePanel? card;

    public override void Set()
    {
        base.Set();
        if (Guide is { } guide)
            DailyGreeting.AfterCity(guide, nameof(DialogueAction), Open, SecondsAfterGreetings);
    }

    /// <summary>The card waits for its turn. Whoever closes it without an answer, such as with a key, does not want to either.</summary>
    protected override bool Show()
    {
        if (card is { IsLeft: true })
            Decline();
        return true;
    }

    private void Open()
    {
        if (Guide?.Action != this || UIController.Window<TutorialDialoguePanel>() is not { } window)
            return;
        card = window;
        card.Show(spoken, Complete, Decline);
    }

    private void Decline()
    {
        new CompleteTutorialTask(GetTutorial().tutorialSubtype).Execute();
        Skip();
    }
}
