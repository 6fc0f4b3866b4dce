namespace Solvane.GameModel.Tasks;

/// <summary>Moves the player on in one tutorial. Each step that is reached may pay.</summary>
public abstract class TutorialProgressTask(string tutorialSubtype) : BaseTask
{
    protected readonly string tutorialSubtype = tutorialSubtype;

    protected abstract string Verb { get; }

    protected abstract void Advance(Tutorial tutorial);

    /// <summary>What follows from the step that was reached.</summary>
    protected virtual bool OnExecute(Tutorial tutorial) => true;

    protected sealed override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || FindOrBegin(player) is not { } tutorial)
            return false;
        Advance(tutorial);
        return OnExecute(tutorial);
    }

    protected sealed override NetCommand CreateNetCommand() =>
        TaskCommand.Player(Verb).Add(WireWords.TutorialSubtype, tutorialSubtype).Build();

    private Tutorial? FindOrBegin(Player player)
    {
        if (player.tutorials.Get(tutorialSubtype) is { } known)
            return known;
        if (MoldManager.Get()?.FindMold<TutorialMold>(tutorialSubtype) is not { } template)
            return null;
        var begun = (Tutorial)template;
        begun.Step = 0;
        player.tutorials.Add(begun);
        return begun;
    }
}

/// <summary>Reports one more step of a tutorial.</summary>
public class TutorialTask(string tutorialSubtype) : TutorialProgressTask(tutorialSubtype)
{
    protected sealed override string Verb => WireWords.StepUpTutorial;

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || MoldManager.Get()?.FindMold<TutorialMold>(tutorialSubtype) is not { } template)
            return false;
        if (player.tutorials.Get(tutorialSubtype) is not { } tutorial || tutorial.Step + 1 < template.GetStepCount())
            return true;
        KelmLogger.Log("Attempting to advance step count too many times for: " + tutorialSubtype, LogLevel.Error, KelmCategory.Tutorial);
        return false;
    }

    protected sealed override void Advance(Tutorial tutorial) => tutorial.AdvanceStep();
}

/// <summary>Takes a tutorial to its end, whether the player has finished or skipped it. All steps on the way pay.</summary>
public class CompleteTutorialTask(string tutorialSubtype) : TutorialProgressTask(tutorialSubtype)
{
    protected sealed override string Verb => WireWords.CompleteTutorial;

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected sealed override void Advance(Tutorial tutorial)
    {
        while (!tutorial.IsComplete())
            tutorial.AdvanceStep();
    }
}
