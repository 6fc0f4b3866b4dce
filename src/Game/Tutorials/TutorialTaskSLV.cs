namespace Solvane.Game.Tutorials;

/// <summary>Reports one more step of a tutorial, and shows the player what it has paid.</summary>
public sealed class TutorialTaskSLV(string tutorialSubtype) : TutorialTask(tutorialSubtype)
{
    protected override bool OnExecute(Tutorial tutorial)
    {
        TutorialController.ShowReward(tutorial);
        return true;
    }
}

/// <summary>Takes a tutorial to its end, and shows the player what the last step has paid.</summary>
/// <param name="tutorialSubtype">Which tutorial.</param>
/// <param name="skipTutorialUi">Nothing is to be shown.</param>
public sealed class CompleteTutorialTaskSLV(string tutorialSubtype, bool skipTutorialUi) : CompleteTutorialTask(tutorialSubtype)
{
    protected override bool OnExecute(Tutorial tutorial)
    {
        if (!skipTutorialUi)
            TutorialController.ShowReward(tutorial);
        return true;
    }
}
