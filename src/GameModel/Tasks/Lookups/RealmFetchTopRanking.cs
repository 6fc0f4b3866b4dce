/*
 * Asks who is first in each ranking of a realm and answers with a dictionary from ranking type to
 * leader, a Player or an Alliance. Read goes through the reply's members, and ReadLeader picks the
 * class by the entry's subtype. A ranking without a readable leader is left out, so users of the
 * dictionary must expect missing keys.
 */
using System.Globalization;

namespace Solvane.GameModel.Tasks;

/// <summary>Fetches who leads each ranking of a realm.</summary>
public sealed class RealmFetchTopRanking(long realmUid) : QueryTask<TopListFirstEventArgs>
{
    public EventSlot<TopListFirstEventArgs?> OnRankingsReceived => Answered;

    public override bool Validate() => Player.GetCurrentPlayer()?.realmUID.HasUniqueId() == true;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Realm(WireWords.ToplistFirsts).Add(WireWords.RealmUid, realmUid).Build();

    protected override void Read(JsonData? data)
    {
        if (data == null)
        {
            LogUtils.Log("Toplist firsts request data is null.");
            return;
        }

        var leaders = new Dictionary<RealmTopListType, GameData>();
        foreach (JsonMember ranking in data.Members.Where(member => member.Value is { IsObject: true }))
        {
            // The member's name is the ranking's number: "3" with a filled result array is stored
            // under (RealmTopListType)3. A name that is no number costs only its own ranking.
            if (!int.TryParse(ranking.Name, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int type))
                LogUtils.LogWarning("Unable to parse int " + ranking.Name);
            else if (ranking.Value.Get(WireWords.Results) is { IsArray: true, Count: > 0 } results && ReadLeader(results[0]) is { } leader)
                leaders[(RealmTopListType)type] = leader;
        }

        Answer(new TopListFirstEventArgs(this, leaders));
    }

    /// <summary>
    /// Null, from another subtype or a failed merge, makes Read skip the ranking.
    /// </summary>
    private static GameData? ReadLeader(JsonData? leader) => leader.GetPropertyString(WireWords.Subtype) switch
    {
        WireWords.Player => (Player?)MoldManager.Get()?.MergeWithMold<PlayerMold>(leader),
        WireWords.Alliance => (Alliance?)MoldManager.Get()?.MergeWithMold<AllianceMold>(leader),
        _ => null,
    };
}
