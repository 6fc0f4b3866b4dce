/*
 * Has the player press the collect button once, which is the whole chapter: step 0 points at the
 * button and step 1 is the end. Progress notices the click and sets hasCollected, from which
 * FindStep tells the two apart.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Collects what the city has produced.</summary>
public sealed class Tutorial5Collection(string stageName) : TutorialChapter(stageName, tutorial5ServerString)
{
    public const string tutorial5ServerString = "5_resource_collection";
    public static readonly int[] serverSteps = [1, 2];

    private bool hasCollected;

    protected override int LastStep => 1;

    private static CollectButtonPanel? Collect => UIController.Part<CollectButtonPanel>();

    public override void Progress(TutorialEventArgs? args)
    {
        // The flag lets the task be sent only once. It is set before base.Progress, which calls
        // Continue and so FindStep, and the same click thus moves the chapter to its end.
        if (!hasCollected && args is TutorialEventClickArgs click && click.target == Collect?.GetButton())
        {
            hasCollected = true;
            new CompleteTutorialTaskSLV(ServerString, skipTutorialUi: false).Execute();
        }

        base.Progress(args);
    }

    public override void OnCompleted()
    {
        base.OnCompleted();
        tutorialController?.UpdatePlayerTutorials(Player.GetCurrentPlayer());
    }

    protected override string? GetStageName(int step) => step == 0 ? "ResourcesToCollect" : null;

    protected override int FindStep(City home) => hasCollected ? LastStep : 0;

    protected override bool Show(int step)
    {
        Collect?.OnButtonEnable();
        tutorialController!.Say("tutorial_hint_collect");
        return tutorialController.ShowOverlayOnButton(Collect?.GetButton());
    }
}
