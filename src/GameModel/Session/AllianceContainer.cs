namespace Solvane.GameModel.Session;

/// <summary>Stands for an alliance, whether or not the server has told about it yet.</summary>
public sealed class AllianceContainer : CachedContainer
{
    public AllianceContainer(long allianceUid)
    {
        AllianceUid = allianceUid;
        Alliance = new Fetched<Alliance>(() => new AllianceLookupTask(allianceUid), forgetsOnFailure: true);
        Members = new Fetched<List<Player>>(() => new AllianceLookupMembersTask(allianceUid));
        Members.Retrieved.Add((_, members) =>
        {
            if (Alliance.Value is { } alliance)
                alliance.NetworkMemberCount = members.Count;
        });
    }

    public long AllianceUid { get; }

    public Fetched<Alliance> Alliance { get; }

    public Fetched<List<Player>> Members { get; }

    /// <summary>The alliance is both sender and argument.</summary>
    public EventSlot<Alliance> AllianceRetrieved => Alliance.Retrieved;

    public EventSlot<EventArgs?> AllianceRetrieveFailed => Alliance.Failed;

    /// <summary>The list of members is both sender and argument.</summary>
    public EventSlot<List<Player>> MembersRetrieved => Members.Retrieved;

    public bool HasAllianceCached() => Alliance.Value != null;

    public Alliance? GetCachedAllianceWithoutLookup() => Alliance.Value;

    /// <summary>The alliance as far as it is known; asks the server when it is not.</summary>
    public Alliance? LookupAlliance() => Alliance.Lookup();

    public void ForceAllianceRefresh() => Alliance.Force();

    public void SetAlliance(Alliance? newAlliance) => Alliance.Set(newAlliance);

    public bool HasMembersCached() => Members.Value != null;

    /// <summary>The members as far as they are known; asks the server once when they are not.</summary>
    public List<Player>? LookupMembers() => Members.Lookup();

    public void ForceMemberRefresh() => Members.Force();

    public void SetMembers(List<Player>? newMembers) => Members.Set(newMembers);

    public Player? GetCachedPlayer(long playerUid) => Members.Value?.Find(player => player.UniqueId == playerUid);
}
