using Solvane.GameModel.Tutorials;

namespace Solvane.ClientCore.Tutorials;

/// <content>Finds the step that a tutorial has to go on with: something may have been undone, or done already.</content>
public abstract partial class AbstractTutorialController
{
    public void AdjustTutorialStep(ClientTutorial tutorial)
    {
        FixActiveStep(tutorial);
        if (!SetActiveStep(tutorial))
            return;
        if (tutorial.IsComplete())
        {
            ExecuteTask(new CompleteTutorialTask(tutorial.tutorialSubtype));
            LogUtils.Log("Completed tutorial: " + tutorial.tutorialSubtype);
            return;
        }

        for (int step = player?.tutorials.Get(tutorial.tutorialSubtype)?.Step ?? 0; step < tutorial.GetActiveStep(); step++)
            ExecuteTask(new TutorialTask(tutorial.tutorialSubtype));
        LogUtils.Log($"Advanced tutorial: {tutorial.tutorialSubtype} to step: {tutorial.GetActiveStep()}");
    }

    /// <summary>Goes back to the first step that does not hold any more. True when there was one.</summary>
    public static bool FixActiveStep(ClientTutorial tutorial)
    {
        int? invalid = null;
        for (int index = tutorial.GetActiveStep() - 1; index >= 0; index--)
        {
            if (tutorial.GetStepByIndex(index) is not { } step)
            {
                LogUtils.LogError($"Bad step index: {index}");
            }
            else if (step.CheckInvalid())
            {
                LogUtils.LogError($"Invalid step, reverting to: {index}");
                invalid = index;
            }
        }

        tutorial.SetActiveStep(invalid ?? tutorial.GetActiveStep());
        return invalid != null;
    }

    /// <summary>Goes past the last step that is done already. True when there was one.</summary>
    public static bool SetActiveStep(ClientTutorial tutorial)
    {
        int last = tutorial.steps.FindLastIndex(step => step.index >= tutorial.GetActiveStep() && step.CheckComplete());
        if (last < 0)
            return false;
        tutorial.SetActiveStep(last + 1);
        return true;
    }
}
