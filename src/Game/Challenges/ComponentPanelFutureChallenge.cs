namespace Solvane.Game.Challenges;

/// <summary>A challenge to come, with what it will ask for and pay.</summary>
[LanguageKeys]
public sealed class ComponentPanelFutureChallenge : TimedChallengeEntry
{
    private const string StartingIn = "challenge_starting_in";
    private const string Started = "challenge_started";

    protected override long Moment => Challenge.StartTime;

    protected override string WaitingKey => StartingIn;

    protected override string OverKey => Started;
}
