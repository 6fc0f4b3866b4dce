/*
 * Asks the server for a challenge's toplist and answers with a leaderboard event, of alliances or
 * of players as the challenge demands. Read parses the answer and takes the player's own position
 * from it. For alliances it first brings the own alliance's stored position up to date, so
 * handlers of the answer already find the new values.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the ranking of a challenge: alliances where they compete, else players.</summary>
/// <param name="challenge">What they compete in.</param>
/// <param name="challengeIndex">Its number.</param>
/// <param name="isOwnPlaceEnough">Whether the other places are left out.</param>
public sealed class ChallengeFetchRankingTask(Challenge challenge, long challengeIndex, bool isOwnPlaceEnough = false)
    : BaseFetchRankingsTask
{
    public EventSlot<LeaderboardEventArgs?> EventTopListAvailable => Answered;

    protected override NetCommand CreateNetCommand() => TaskCommand.Challenge(WireWords.Toplist)
        .Add(WireWords.ChallengeUid, challengeIndex).Add(WireWords.RealmUid, Player.GetCurrentPlayer()!.HomeRealm)
        .Flag(WireWords.OwnPlace, isOwnPlaceEnough).Build();

    protected override void Read(JsonData? data)
    {
        // Anything but an array counts as an empty list, so an answer without results still
        // reaches the handlers.
        JsonData results = data.Get(WireWords.Results) is { IsArray: true } list ? list : JsonData.NewArray();
        int position = data.Get(WireWords.Position).GetInt(warn: false);
        if (challenge.RequireAlliance)
        {
            List<Alliance> alliances = this.GetList<Alliance, AllianceMold>(results) ?? [];
            FixPlayerAlliancePositions(alliances);
            Answer(new LeaderboardEventArgs(this, RealmTopListType.AlliancePower, position, alliances));
        }
        else
        {
            Answer(new LeaderboardEventArgs(this, RealmTopListType.PlayerPower, position, this.GetList<Player, PlayerMold>(results)));
        }
    }

    /// <summary>The list is newer than what the player's alliance knows of its place.</summary>
    private void FixPlayerAlliancePositions(List<Alliance> alliances)
    {
        // Nothing is corrected unless the player has an alliance, that alliance already holds a
        // position for this challenge, and it appears in the list.
        if (Player.GetCurrentPlayer() is not { NetworkAlliance: { } own } player
            || own.GetChallengePosition(challenge) is not { } known
            || alliances.Find(alliance => alliance.IsCachedEntry(player)) is not { } entry)
            return;
        (int position, long points) = (entry.GetCachedPosition(), entry.GetCachedPoints());
        // A place or points below 1 never overwrite what is known, and equal values raise no
        // event. With place 4 and 900 points known, an entry of place 3 and 950 is written, while
        // 4 and 900 again changes nothing.
        if (position < 1 || points < 1 || (position, points) == (known.Position, known.Points))
            return;
        (known.Position, known.Points) = (position, points);
        SharedPlayerUtils.Raise(hub => hub.InvokeAllianceEvent(new AllianceEventArgs(own, AllianceEventType.ChallengePositionUpdated)));
    }
}
