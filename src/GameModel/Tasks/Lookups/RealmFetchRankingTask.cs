/*
 * Asks for one top list of a realm and answers with its entries and a position. The list type is
 * sent as its number, and on reply it decides whether the entries are built as alliances or as
 * players. A reply without a result array, or a type that the enum does not define, is logged and
 * answered with null.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches one ranking of a realm.</summary>
public sealed class RealmFetchRankingTask(long realmUid, RealmTopListType topListType) : BaseFetchRankingsTask
{
    /// <summary>
    /// A type that is missing here has its entries read with PlayerMold, so a new alliance ranking
    /// must be added to this set as well as to the enum.
    /// </summary>
    private static readonly HashSet<RealmTopListType> ofAlliances =
    [
        RealmTopListType.AlliancePower, RealmTopListType.AllianceTerritory, RealmTopListType.AllianceHeldLandmark,
        RealmTopListType.AllianceHelpGranted, RealmTopListType.AlliancePVPVictories, RealmTopListType.AllianceNPCVictories,
        RealmTopListType.AllianceHuntingKills, RealmTopListType.AllianceTerritoryPoints, RealmTopListType.AllianceLastTerritoryPoints,
        RealmTopListType.AllianceAssaultLocations, RealmTopListType.AllianceRallyOnlyLocations,
    ];

    public EventSlot<LeaderboardEventArgs?> OnRankingsReceived => Answered;

    /// <summary>Whether the entries are alliances; else they are players.</summary>
    public static bool IsOfAlliances(RealmTopListType type) => ofAlliances.Contains(type);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Realm(WireWords.Toplist).Add(WireWords.Toplist, (int)topListType).Add(WireWords.RealmUid, realmUid).Build();

    protected override void Read(JsonData? data)
    {
        if (data.Get(WireWords.Results) is not { IsArray: true } results)
        {
            LogUtils.Log("Request data invalid: Toplist");
            Answer(null);
            return;
        }

        // An enum variable can hold a number that has no member. IsOfAlliances would return false
        // for it, and the entries would be read as players.
        if (!Enum.IsDefined(topListType))
        {
            LogUtils.LogError("Unhandled realm top list type: " + topListType);
            Answer(null);
            return;
        }

        int position = data.Get(WireWords.Position).GetInt(warn: false);
        Answer(IsOfAlliances(topListType)
            ? new LeaderboardEventArgs(this, topListType, position, this.GetList<Alliance, AllianceMold>(results))
            : new LeaderboardEventArgs(this, topListType, position, this.GetList<Player, PlayerMold>(results)));
    }
}
