/*
 * Shows a card, leads through building a farm, then has the player open the missions and collect
 * the farm's reward. The base class handles step 0 (the card) and steps 1 to 6 (the lesson);
 * FindStep here takes over once the farm stands and chooses between 7, 8 and the end.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Builds a farm and collects the reward that the missions hold for it.</summary>
public sealed class Tutorial2MainObjective(string stageName) : TutorialChapter(stageName, tutorial2ServerString)
{
    public const string tutorial2ServerString = "2_main_objective";
    public static readonly int[] serverSteps = [1, 2, 3];

    private const string FarmObjective = "objective_hydroponicfarm";
    private const int FarmLevel = 1;
    private const float SecondsToArrive = 1.6f;

    /// <summary>After these the chapter ends without the reward, which is not there to be collected.</summary>
    private const int MostLooks = 10;

    private static readonly BuildingLesson[] lessons =
    [
        new(StructureType.HydroponicFarm, 1, 2, "tutorial_hint_farm", TextUtils.tapExteriorPlotText, "tutorial_2_farm_ui",
            "ClickPlot", "ClickBuildButton", "ClickFarmInStructurePanel", "ClickConfirmBuild", "ClickFreeButton", "ClickUpgradingPlot"),
    ];

    private int looksInVain;

    protected override IReadOnlyList<BuildingLesson> Lessons => lessons;

    protected override IReadOnlyList<WindowPanel?> Cards => [tutorialController?.tutorial2BuildingPanel];

    protected override int LastStep => 9;

    protected override string? GetStageName(int step) => step switch
    {
        7 => "OpenMissionPanel",
        8 => "CollectObjectiveReward",
        _ => base.GetStageName(step),
    };

    /// <summary>
    /// Not a pure query: once the reward is collected or given up, it also closes the missions and
    /// reports the last record step.
    /// </summary>
    protected override int FindStep(City home)
    {
        bool isOpen = TutorialWindows.IsOpen<MissionPanel>();
        // A missing owner or objective counts as level 0, so the reward is still asked for until
        // the tries run out.
        if ((home.Owner?.GetObjective(FarmObjective)?.Level ?? 0) < FarmLevel && looksInVain < MostLooks)
            return isOpen ? 8 : 7;
        if (isOpen)
        {
            // What was collected is seen to arrive before the next card covers it.
            ActivityQueue.HoldFor(SecondsToArrive);
            ActivityManager.Close(false);
        }

        Report(serverSteps.Length);
        return LastStep;
    }

    protected override bool Show(int step)
    {
        if (step == 7)
        {
            tutorialController!.Say("tutorial_hint_missions");
            return tutorialController.ShowOverlayOnButton(
                UIController.Part<MissionsHUDPanel>()?.Object.GetInChildren<Button>());
        }

        tutorialController!.Say("tutorial_2_reward_message");
        bool isShown = tutorialController.ShowOverlayOnButton(tutorialController.FindObjectiveCollectButton(FarmObjective, FarmLevel));
        // A failed try makes the base class look again at its next Continue. The count is never
        // reset, so after ten failures in all FindStep goes on to the end.
        looksInVain += isShown ? 0 : 1;
        return isShown;
    }
}
