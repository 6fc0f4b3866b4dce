namespace Solvane.GameModel.Data;

/// <summary>The challenges that the player takes part in, or did, or will.</summary>
public partial class PlayerChallenges : GameData
{
    [From("past")] public readonly List<Challenge> pastChallenges = [];
    [From("active")] public readonly List<Challenge> activeChallenges = [];
    [From("future")] public readonly List<Challenge> futureChallenges = [];

    /// <summary>The challenges to come, the next one first.</summary>
    public IEnumerable<Challenge> GetUpcoming() =>
        futureChallenges.Where(challenge => challenge.StartTime > TimerManager.GetServerTimeSeconds())
            .OrderBy(challenge => challenge.StartTime);

    /// <summary>
    /// The challenge, if it runs. One that has just started is still among those to come until the lists are asked for again.
    /// </summary>
    public Challenge? GetActiveChallenge(long challengeUid) =>
        activeChallenges.Concat(futureChallenges).FirstOrDefault(challenge => challenge.UniqueId == challengeUid && challenge.IsActive());

    public Challenge? GetChallenge(long challengeUid) =>
        futureChallenges.Concat(activeChallenges).Concat(pastChallenges).FirstOrDefault(challenge => challenge.UniqueId == challengeUid);
}
