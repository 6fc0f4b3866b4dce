/*
 * Leads through three buildings in turn: a refinery, the wall and the second level of the
 * headquarters. The base class picks the first lesson whose DoneRecord the record has not reached,
 * so FindStep is asked only when all three are done and can answer with the end.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Builds a refinery and the wall, and raises the headquarters to its second level.</summary>
public sealed class Tutorial4LevelUpHQ(string stageName) : TutorialChapter(stageName, tutorial4ServerString)
{
    public const string tutorial4ServerString = "4_level_headquarters";
    public static readonly int[] serverSteps = [1, 2, 3, 4, 5, 6];

    private static readonly BuildingLesson[] lessons =
    [
        new(StructureType.AlloyRefinery, 1, 2, "tutorial_hint_refinery", TextUtils.tapExteriorPlotText, "tutorial_4_alloy_ui",
            "ClickExteriorPlot", "ClickAlloyBuildButton", "ClickAlloyRefineryInStructurePanel",
            "ClickAlloyConfirmBuild", "ClickAlloyFreeButton", "ClickUpgradingPlot"),
        new(StructureType.Wall, 7, 4, "tutorial_hint_wall", TextUtils.tapWallPlotText, "tutorial_4_wall_ui",
            "ClickWallPlot", "ClickWallBuildButton", "ClickWallInStructurePanel",
            "ClickWallConfirmBuild", "ClickWallFreeButton", "ClickUpgradingPlot2"),
        new(StructureType.Headquarters, 13, 6, "tutorial_hint_headquarters_level", "tutorial_tap_headquarters", "tutorial_tap_headquarters",
            "ClickHQStructure", "ClickHQUpgradeButton", "ClickHQConfirmUpgrade", "ClickHQFreeButton", "ClickUpgradingPlotHQ") { Level = 2 },
    ];

    protected override IReadOnlyList<BuildingLesson> Lessons => lessons;

    protected override IReadOnlyList<WindowPanel?> Cards => [tutorialController?.tutorial4LevelingPanel];

    /// <summary>
    /// The card is step 0 and the lessons start at 1, 7 and 13. The upgrade has no list to pick
    /// from and so only five phases, 13 to 17, which puts the end at 18.
    /// </summary>
    protected override int LastStep => 18;

    public override void OnCompleted()
    {
        base.OnCompleted();
        // The short tutorial stops with this chapter.
        if (tutorialController?.Type == TutorialType.Short)
            tutorialController.Finished();
    }

    protected override int FindStep(City home) => LastStep;
}
