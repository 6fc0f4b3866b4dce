/*
 * Asks the server for the alliance's contributions to one challenge and answers the waiting
 * handlers with an event that holds the list.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the members of the player's alliance with what each has done for a challenge.</summary>
public sealed class ChallengeFetchAllianceContributionsTask(Challenge? challenge) : QueryTask<AllianceContributionsEventArgs>
{
    public EventSlot<AllianceContributionsEventArgs?> OnContributionsReceived => Answered;

    protected override bool ForgetsHandlers => true;

    /// <summary>
    /// The command and the answer use the challenge unchecked and rely on this test.
    /// </summary>
    public override bool Validate() => challenge != null && Player.GetCurrentPlayer()?.HasAlliance() == true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Challenge(WireWords.AllianceContrib)
        .Add(WireWords.ChallengeUid, challenge!.UniqueId).Recoverable().Build();

    /// <summary>
    /// Without results the handlers still get their event, with null for the list.
    /// </summary>
    protected override void Read(JsonData? data) => Answer(new AllianceContributionsEventArgs(
        challenge!, data.Get(WireWords.Results) is { } results ? this.GetList<Player, PlayerMold>(results) : null));
}
