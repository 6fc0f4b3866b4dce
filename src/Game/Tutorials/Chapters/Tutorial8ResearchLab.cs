/*
 * Guides the player from the laboratory's plot to the start of the scouting research, after one
 * card. There are no building lessons, so once the card is read the base class relies on FindStep,
 * which derives the step from the state of the research and the open windows; Show then points at
 * the target of that step. OnCompleted reports the end and brings up the two closing panels.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Leads through the laboratory to the first research.</summary>
public sealed class Tutorial8ResearchLab(string stageName) : TutorialChapter(stageName, tutorial8ServerString)
{
    public const string tutorial8ServerString = "8_research_lab_and_scouting_skill";
    public static readonly int[] serverSteps = [1, 2, 3];

    private const string Scouting = "offensivescouting";

    protected override IReadOnlyList<WindowPanel?> Cards => [tutorialController?.tutorial8ResearchButtonPanel];

    /// <summary>
    /// No start is raised, and without lessons GetStageName gives null for each step, so the
    /// chapter raises no stages at all.
    /// </summary>
    protected override bool HasStages => false;

    /// <summary>By then players have more to do than to look at their city.</summary>
    protected override bool LeadsHome => false;

    /// <summary>
    /// FindStep skips 6 and 8. The gaps do no harm, as the base class only compares steps with each
    /// other and with this one.
    /// </summary>
    protected override int LastStep => 9;

    private static SlotSelectionPanel? Bar => UIController.Part<SlotSelectionPanel>();

    private static SlotInstance? Lab =>
        SlotController.GetSlotController()?.Get(Player.GetCurrentHome().GetStructureByBuildingType(StructureType.ResearchLab));

    /// <summary>The laboratory is free, and there is something to pay with.</summary>
    private static bool CanBegin =>
        ResearchUtils.GetState(Scouting) == ResearchState.Available
        && ResearchUtils.GetCurrentResearch() == null
        && SharedUpgradeUtils.ValidateCosts(Player.GetCurrentPlayer(), SharedUpgradeUtils.GetResearchLevel(Scouting, 1), fireEvents: false);

    /// <summary>
    /// The current tutorial is ended before the two closing panels are shown, so they follow the
    /// chapter instead of being steps in it.
    /// </summary>
    public override void OnCompleted()
    {
        base.OnCompleted();
        Report(serverSteps.Length);
        ActivityManager.Close(false);
        tutorialController?.EndCurrentTutorial();
        tutorialController?.tutorial8GiveCurrencyPanel?.ShowTutorialBasePanel();
        tutorialController?.tutorial8ResearchCompletePanel?.ShowTutorialBasePanel();
        CitySelectionController.GetSelectionController()?.Deselect();
    }

    protected override int FindStep(City home)
    {
        // The card has been read.
        Report(1);
        // Must come before CanBegin, which is false while any research runs: a player already
        // learning scouting would be set aside instead of finishing.
        if (ResearchUtils.GetState(Scouting) == ResearchState.Learning || ResearchUtils.GetLevel(Scouting) > 0)
            return LastStep;
        // Another research is running, or the costs cannot be met. The next Continue asks again.
        if (!CanBegin)
            return Aside;
        // The innermost window is asked first, because those it was opened from may still be
        // there. A confirmation for some other research gives Aside.
        if (TutorialWindows.IsOpen<BaseConfirmPanel>())
            return TutorialWindows.Known<BaseConfirmPanel>()?.Controller is ResearchConfirmController { Subtype: Scouting } ? 7 : Aside;
        // The panel can be known and yet hidden, so its visibility is tested too. Inside the tree,
        // 4 asks for scouting to be selected and 5 for the start button.
        if (TutorialWindows.Known<ResearchPanel>() is { Object.ActiveInHierarchy: true } tree)
            return tree.IsSelected(Scouting) ? 5 : 4;
        if (TutorialWindows.IsOpen<ResearchOverviewPanel>())
            return 3;
        // The bar counts only while it is visible and belongs to the laboratory; otherwise the
        // player is sent to the plot first.
        return Bar is { Object.ActiveInHierarchy: true } && Bar.GetSlotIdentifier() == Lab ? 2 : 1;
    }

    protected override bool Show(int step)
    {
        // Continue returns early when there is no controller, so one exists by the time a step is
        // shown from there.
        TutorialController guide = tutorialController!;
        switch (step)
        {
            case 1:
                guide.Say("tutorial_hint_lab");
                return guide.ShowOverlayOnPlot(Lab, "tutorial_8_tap_research_lab_ui");
            case 2:
                return GuidedAction.PointAt(Bar?.GetButton(SlotButtonType.Research));
            case 3:
                guide.Say("tutorial_hint_offensive");
                return guide.ShowOverlayOnButton(TutorialWindows.Known<ResearchOverviewPanel>()?.GetButton(ResearchCategoryType.Offensive));
            case 4:
                guide.Say("tutorial_hint_scouting");
                return guide.ShowOverlayOnButton(
                    TutorialWindows.Known<ResearchPanel>()?.GetButton(Scouting)?.Object.GetInChildren<Button>());
            case 5:
                return GuidedAction.PointAt(TutorialWindows.Known<ResearchPanel>()?.StartButton);
            // This is step 7, the confirmation.
            default:
                guide.Say("tutorial_hint_confirm");
                return guide.ShowOverlayOnButton(TutorialWindows.Known<BaseConfirmPanel>()?.confirmButton);
        }
    }
}
