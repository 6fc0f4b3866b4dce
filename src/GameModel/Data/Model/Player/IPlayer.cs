/*
 * Declares what the client's core asks of a player: points for challenges, progress in trials,
 * counters, stats, preferences, and the ids of alliance and realms.
 */
namespace Solvane.GameModel.Data;

/// <summary>A player as the core of the client sees it.</summary>
public interface IPlayer : IUniqueId
{
    AllianceRank? AllianceRank { get; }

    BuffManager BuffManager { get; }

    CorePlayerController? Controller { get; }

    CurrencySet CurrencySet { get; }

    void AddChallengePoints(
        ChallengePoint source,
        long points,
        RaceMold? targetRace = null,
        string? activeTargetSubtype = null,
        string? realmWarMultiplierConfig = null,
        ChallengeTransaction? transaction = null);

    void AddTrialProgress(
        TrialSource source,
        int progress,
        string? targetRaceSubtype = null,
        TrialTransaction? transaction = null,
        string? targetSubtype = null);

    void AdjustCounter(string counterSubtype, long amount);

    Stat? CalculateStat(string subtype, long offset = 0);

    /// <summary>
    /// Player answers from its stored id, so this works before the alliance's data is loaded.
    /// </summary>
    long GetAllianceUid();

    /// <summary>
    /// Player gives 0 when it has no home city.
    /// </summary>
    int GetHomeLevel();

    long GetRealmUid();

    long GetHomeRealmUid();

    string GetUserLanguage();

    void RemoveHelpRequest(long helpRequestId);

    void UpdatePreference(string subtype, string value);

    /// <summary>
    /// Null when the player has no such preference; UpdatePreference then adds it.
    /// </summary>
    Preference? GetPreference(string subtype);

    void EarlyInit();
}
