/*
 * Makes the base entry count down to the challenge's start and puts dashes where score and tier
 * would stand. Show is not overridden, so the standing that the base computes never reaches these
 * two labels. Once five seconds or less are left, the base closes the entry and fades it out.
 */
namespace Solvane.Game.Challenges;

/// <summary>A challenge to come, with what it will ask for and pay.</summary>
[LanguageKeys]
public sealed class ComponentPanelFutureChallenge : TimedChallengeEntry
{
    private const string StartingIn = "challenge_starting_in";
    private const string Started = "challenge_started";
    private const string PointsText = "challenge_points";
    private const string TierText = "tier_text";
    private const string Nothing = "--";

    [Wired] private Label playerScore = null!;
    [Wired] private Label bracketTierText = null!;

    protected override long Moment => Challenge.StartTime;

    protected override string WaitingKey => StartingIn;

    protected override string OverKey => Started;

    public override void Refresh()
    {
        base.Refresh();
        playerScore.Text = $"{LanguageContext.GetText(PointsText)} {Nothing}";
        bracketTierText.Text = TextUtils.Named(LanguageContext.GetText(TierText), Nothing);
    }
}
