namespace Solvane.Game.Tutorials;

/// <summary>Builds the barracks and trains the first troops. The first session ends with it.</summary>
public sealed class Tutorial6Barracks(string stageName) : TutorialChapter(stageName, tutorial6ServerString)
{
    public const string tutorial6ServerString = "6_barracks_and_troop_production";
    public static readonly int[] serverSteps = [1, 2, 3, 4];

    private static readonly BuildingLesson[] lessons =
    [
        new(StructureType.Barracks, 0, 2, "tutorial_hint_barracks", TextUtils.tapBarracksPlotText, "tutorial_6_tap_barracks_ui",
            "ClickBarracksPlot", "ClickBarracksBuildButton", "ClickBarracksInStructurePanel", "ClickBarracksConfirmBuild", "ClickBarracksFreeButton", "ClickBarracksUpgradingPlot"),
    ];

    private bool hasTrained;

    protected override IReadOnlyList<BuildingLesson> Lessons => lessons;

    protected override int LastStep => 12;

    private static SlotInstance? Barracks => SlotController.GetSlotController()?.Get(Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Barracks));

    public override void Progress(TutorialEventArgs? args)
    {
        if (!hasTrained && args is TutorialEventClickArgs click && TutorialWindows.Known<TroopBuildingPanel>() is { } training
            && (click.target == training.instantTrainButton || click.target == training.standardTrainButton))
        {
            hasTrained = true;
            TutorialController.OweLastWords();
            new CompleteTutorialTaskSLV(ServerString, skipTutorialUi: false).Execute();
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

    protected override string? GetStageName(int step) => step switch
    {
        6 => "SelectBarracks",
        7 => "OpenBarracksPanel",
        8 => "SelectMarines",
        _ => base.GetStageName(step),
    };

    protected override int FindStep(City home) =>
        hasTrained || GetRecordStep() >= serverSteps.Length - 1 ? LastStep
        : TutorialWindows.IsOpen<TroopBuildingPanel>() ? TutorialWindows.Known<TroopBuildingPanel>() is { Maker: StructureType.Barracks, CanPay: true } ? 9 : Aside
        : TutorialWindows.IsOpen<UnitProductionPanel>() ? TutorialWindows.Known<UnitProductionPanel>()?.Maker == StructureType.Barracks ? 8 : Aside
        : SlotSelectionPanel.Shown is { } bar && bar.GetSlotIdentifier() == Barracks ? 7
        : 6;

    protected override bool Show(int step)
    {
        switch (step)
        {
            case 6:
                tutorialController!.Say("tutorial_hint_open_barracks");
                return tutorialController.ShowOverlayOnPlot(Barracks, "tutorial_6_tap_barracks_ui");
            case 7:
                tutorialController!.Say("tutorial_hint_train");
                return tutorialController.ShowOverlayOnButton(UIController.Part<SlotSelectionPanel>()?.GetButton(SlotButtonType.Train));
            case 8:
                tutorialController!.Say("tutorial_hint_marines");
                return tutorialController.ShowOverlayOnButton(TutorialWindows.Known<UnitProductionPanel>()?.Entries.FirstOrDefault()?.Object.GetInChildren<Button>());
            default:
                // Nobody is led to spend shards on a few minutes, unless there is no other way.
                TroopBuildingPanel? training = TutorialWindows.Known<TroopBuildingPanel>();
                bool canWait = training?.standardTrainButton.Interactable != false;
                tutorialController!.Say(canWait ? "tutorial_hint_order" : "tutorial_hint_instant");
                return tutorialController.ShowOverlayOnButton(canWait ? training?.standardTrainButton : training?.instantTrainButton);
        }
    }
}
