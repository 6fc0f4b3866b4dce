namespace Solvane.Game.Tutorials;

/// <summary>
/// Asks once what the player thinks of the game, as a step of the tutorials. They are thanked for the answer, whichever it is.
/// </summary>
public sealed class RateUsRewardedPanel : WindowPanel
{
    private const string TutorialServerString = "26_rate_the_game";

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>Both answers lead out.</summary>
    public override bool PreventManualClose => true;

    protected override void HandleEnabled() => RateUsPanel.NoteAsked();

    private void RateNow()
    {
        RateUsPanel.OpenReviewPage();
        ClosePanel();
    }

    private void ClosePanel()
    {
        ActivityManager.Close(false);
        Reward();
    }

    private static void Reward() => new TutorialTaskSLV(TutorialServerString).Execute();
}
