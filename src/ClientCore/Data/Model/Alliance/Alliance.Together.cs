/*
 * Passes progress on to the alliance's trials and answers questions from its lists by id. The
 * overloads that take a Challenge go through its UniqueId, so the id versions hold the logic.
 */
namespace Solvane.ClientCore.Data;

/// <content>What the members do together.</content>
public partial class Alliance
{
    public void AddTrialProgress(
        TrialSource source,
        int progress,
        bool primaryRealm,
        string? targetRaceSubtype,
        TrialTransaction? transaction,
        string? targetSubtype) =>
        new TrialProgress(source, progress, primaryRealm, targetRaceSubtype, targetSubtype).AddTo(trials, true, transaction);

    public ChallengePosition? GetChallengePosition(Challenge challenge) => GetChallengePosition(challenge.UniqueId);

    /// <summary>
    /// Returns the first match in list order, or null when the challenge has no entry.
    /// </summary>
    public ChallengePosition? GetChallengePosition(long challengeUid) => challengePositions.Find(one => one.Challenge == challengeUid);

    public long GetChallengePoints(Challenge challenge) => GetChallengePoints(challenge.UniqueId);

    /// <summary>
    /// Gives 0 for a missing entry too, so 0 doesn't prove that one exists.
    /// </summary>
    public long GetChallengePoints(long challengeUid) => GetChallengePosition(challengeUid)?.Points ?? 0;

    public bool HasNapAlliance(long allianceUid) => napAlliances.Exists(one => one.Alliance == allianceUid);

    public void RemoveHelpRequest(long helpRequestId) => helpRequests.RemoveAll(one => one.Id == helpRequestId);
}
