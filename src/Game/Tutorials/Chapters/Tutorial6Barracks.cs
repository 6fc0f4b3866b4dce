/*
 * Leads through building the barracks and then ordering the first troops there. The lesson fills
 * steps 0 to 5; after it, FindStep reads from the open windows which of steps 6 to 9 the player is
 * at, and Show points at the matching plot or button. Both a click on a train button and signs of
 * earlier training lead to Graduate, whose flag hasTrained sends FindStep to the end.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Builds the barracks and trains the first troops. The first session ends with it.</summary>
public sealed class Tutorial6Barracks(string stageName) : TutorialChapter(stageName, tutorial6ServerString)
{
    public const string tutorial6ServerString = "6_barracks_and_troop_production";
    public static readonly int[] serverSteps = [1, 2, 3, 4];

    private const string FirstTroops = "tier_1_light_infantry";

    private static readonly BuildingLesson[] lessons =
    [
        new(StructureType.Barracks, 0, 2, "tutorial_hint_barracks", TextUtils.tapBarracksPlotText, "tutorial_6_tap_barracks_ui",
            "ClickBarracksPlot", "ClickBarracksBuildButton", "ClickBarracksInStructurePanel",
            "ClickBarracksConfirmBuild", "ClickBarracksFreeButton", "ClickBarracksUpgradingPlot"),
    ];

    private bool hasTrained;

    protected override IReadOnlyList<BuildingLesson> Lessons => lessons;

    /// <summary>
    /// Only needs to be above the steps in use, because a step counts as passed when the next
    /// number is greater: going from 9 to 12 passes like any other.
    /// </summary>
    protected override int LastStep => 12;

    private static SlotInstance? Barracks =>
        SlotController.GetSlotController()?.Get(Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Barracks));

    public override void Progress(TutorialEventArgs? args)
    {
        // Instant and standard training both count. Graduate runs before base.Progress, so the
        // Continue inside it already finds the last step.
        if (!hasTrained && args is TutorialEventClickArgs click && TutorialWindows.Known<TroopBuildingPanel>() is { } training
            && (click.target == training.instantTrainButton || click.target == training.standardTrainButton))
        {
            TutorialController.OweLastWords();
            Graduate();
            ActivityManager.Close(false);
        }

        base.Progress(args);
    }

    public override void OnCompleted()
    {
        base.OnCompleted();
        tutorialController?.Finished();
        CitySelectionController.GetSelectionController()?.Deselect();
    }

    /// <summary>
    /// Step 9 has no name here and lies outside the lesson, so the base class returns null and no
    /// stage is raised for it.
    /// </summary>
    protected override string? GetStageName(int step) => step switch
    {
        6 => "SelectBarracks",
        7 => "OpenBarracksPanel",
        8 => "SelectMarines",
        _ => base.GetStageName(step),
    };

    /// <summary>
    /// Reached when the barracks stand. A record at 3 of the 4 server steps, or troops produced or
    /// in the queue, graduates the player without a lesson.
    /// </summary>
    protected override int FindStep(City home)
    {
        Structure? barracks = home.GetStructureByBuildingType(StructureType.Barracks);
        // Whoever has trained troops before being asked to needs no lesson.
        if (!hasTrained && (GetRecordStep() >= serverSteps.Length - 1 || HasTrained(barracks)))
            Graduate();
        // Asked from the innermost window outwards, since the outer conditions may still hold
        // behind an open window. A window that belongs to another building, or a train button that
        // cannot be pressed, gives Aside, and the player is left alone. With no window open, the
        // selected barracks give 7 and anything else 6.
        return hasTrained ? LastStep
            : !CanTrain(barracks) ? Aside
            : TutorialWindows.IsOpen<TroopBuildingPanel>()
                ? TutorialWindows.Known<TroopBuildingPanel>() is { Maker: StructureType.Barracks, standardTrainButton.Interactable: true }
                    ? 9
                    : Aside
            : TutorialWindows.IsOpen<UnitProductionPanel>()
                ? TutorialWindows.Known<UnitProductionPanel>()?.Maker == StructureType.Barracks ? 8 : Aside
            : SlotSelectionPanel.Shown is { } bar && bar.GetSlotIdentifier() == Barracks ? 7
            : 6;
    }

    protected override bool Show(int step)
    {
        switch (step)
        {
            case 6:
                tutorialController!.Say("tutorial_hint_open_barracks");
                return tutorialController.ShowOverlayOnPlot(Barracks, "tutorial_6_tap_barracks_ui");
            case 7:
                return GuidedAction.PointAt(UIController.Part<SlotSelectionPanel>()?.GetButton(SlotButtonType.Train));
            case 8:
                tutorialController!.Say("tutorial_hint_marines");
                // Takes the first entry of the list, whatever it is, so the hint fits only while
                // the marines come first.
                return tutorialController.ShowOverlayOnButton(
                    TutorialWindows.Known<UnitProductionPanel>()?.Entries.FirstOrDefault()?.Object.GetInChildren<Button>());
            // This is step 9: the base class deals with Aside, the last step and the lesson before
            // it calls Show.
            default:
                tutorialController!.Say("tutorial_hint_order");
                return tutorialController.ShowOverlayOnButton(TutorialWindows.Known<TroopBuildingPanel>()?.standardTrainButton);
        }
    }

    /// <summary>
    /// Troops still in the queue count as well. Without barracks or a queue the comparison with
    /// false fails, and the player's count of produced units decides.
    /// </summary>
    private static bool HasTrained(Structure? barracks) =>
        barracks?.City?.GetProductionQueue(barracks.ProductionQueue)?.IsEmpty() == false
        || (Player.GetCurrentPlayer() is { } player && PlayerCounts.GetUnitsProduced(player) > 0);

    /// <summary>There is something to pay the first troops with. Nobody is led to spend shards on them.</summary>
    private static bool CanTrain(Structure? barracks) =>
        barracks != null && Unit.Create(FirstTroops, Player.GetCurrentPlayer()?.UniqueId ?? 0, 1) is { } unit
        && SharedUnitUtils.ValidateProduction(barracks, unit, 1, 1)
            == UnitValidationResult.Success;

    /// <summary>
    /// Both callers test hasTrained first, so the task is sent once for each chapter object.
    /// </summary>
    private void Graduate()
    {
        hasTrained = true;
        new CompleteTutorialTaskSLV(ServerString, skipTutorialUi: false).Execute();
    }
}
