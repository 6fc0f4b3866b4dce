/*
 * Takes a new player through two welcome cards and the building of the headquarters, supplying
 * only the cards, the lesson and the last step, while TutorialChapter does the stepping.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Greets the player and builds the headquarters.</summary>
public sealed class Tutorial1NewPlayer(string stageName) : TutorialChapter(stageName, tutorialServerString)
{
    public const string tutorialServerString = "1_build_hq";
    public static readonly int[] serverSteps = [1, 2];

    private static readonly BuildingLesson[] lessons =
    [
        new(StructureType.Headquarters, 2, 2, "tutorial_hint_headquarters", "tutorial_1_headquarters_plot", "tutorial_1_headquarters_ui",
            "ClickEmptyPlot", "ClickBuildButton", "ClickHQInStructurePanel", "ClickConfirmBuild", "ClickFreeButton", "ClickUpgradingPlot"),
    ];

    protected override IReadOnlyList<BuildingLesson> Lessons => lessons;

    protected override IReadOnlyList<WindowPanel?> Cards =>
        [tutorialController?.tutorial1WelcomeAPanel, tutorialController?.tutorial1WelcomeBPanel];

    /// <summary>
    /// The cards are steps 0 and 1 and the lesson's six phases are 2 to 7, so the end is 8.
    /// </summary>
    protected override int LastStep => 8;

    protected override int FindStep(City home) => LastStep;
}
