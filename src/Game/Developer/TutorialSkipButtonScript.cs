using Solvane.Game.Tutorials;

namespace Solvane.Game.Developer;

/// <summary>
/// Makes a button, and the Escape key, end the tutorials of the first session. It leaves as soon as there is nothing to skip.
/// </summary>
public sealed class TutorialSkipButtonScript : Component
{
    private static readonly string[] skipped =
        ["1_build_hq", "2_main_objective", "3_daily_mission", "4_level_headquarters",
            "5_resource_collection", "6_barracks_and_troop_production"];

    private static bool IsTutorialInProgress =>
        Player.GetCurrentPlayer() is { } player && player.tutorials.Get(skipped[^1])?.IsComplete() != true;

    protected override void HandleStarted()
    {
        if (!IsTutorialInProgress)
            SceneObject.Destroy(Object);
    }

    protected override void HandleFrame()
    {
        if (Input.Up(KeyCode.Escape))
            SkipTutorialClick();
        else if (UIController.Part<TutorialController>()?.IsTutorialInProgress() == false)
            SceneObject.Destroy(Object);
    }

    private void SkipTutorialClick()
    {
        if (Player.GetCurrentPlayer() != null)
        {
            foreach (string tutorial in skipped)
                new CompleteTutorialTaskSLV(tutorial, skipTutorialUi: true).Execute();
            ActivityManager.Close(true);
            if (UIController.Part<TutorialController>() is { } guide)
            {
                guide.UpdateTutorialOverlay(overlay: false, spotlight: false, mask: false);
                guide.Finished();
            }
        }

        SceneObject.Destroy(Object);
    }
}
