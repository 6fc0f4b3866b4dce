namespace Solvane.ClientCore.Session;

/// <summary>Stands for an alliance, whether or not the server has told about it yet.</summary>
public partial class AllianceContainer(long allianceUid) : CachedContainer
{
    private Alliance? alliance;
    private List<Player>? members;

    /// <summary>The sender is the alliance.</summary>
    public EventSlot<EventArgs> AllianceRetrieved { get; } = new();

    /// <summary>The sender is the list of members.</summary>
    public EventSlot<EventArgs> MembersRetrieved { get; } = new();

    public long AllianceUid { get; } = allianceUid;

    public bool HasAllianceCached() => alliance != null;

    public Alliance? GetCachedAllianceWithoutLookup() => alliance;

    /// <summary>The alliance as far as it is known; asks the server when it is not.</summary>
    public Alliance? LookupAlliance()
    {
        if (alliance == null)
            RetrieveAlliance();
        return alliance;
    }

    public void RetrieveAlliance() => throw new NotImplementedException();

    /// <summary>Asks the server although the alliance is known.</summary>
    public void ForceAllianceRefresh() => throw new NotImplementedException();

    public void SetAlliance(Alliance? newAlliance)
    {
        alliance = newAlliance;
        if (newAlliance != null)
            AllianceRetrieved.Post(newAlliance, EventArgs.Empty);
    }

    public bool HasMembersCached() => members != null;

    /// <summary>The members as far as they are known; asks the server once when they are not.</summary>
    public List<Player>? LookupMembers()
    {
        if (members == null)
            RetrieveMembers();
        return members;
    }

    public void RetrieveMembers() => throw new NotImplementedException();

    public void SetMembers(List<Player>? newMembers)
    {
        members = newMembers;
        if (newMembers == null)
            return;
        if (alliance != null)
            alliance.NetworkMemberCount = newMembers.Count;
        MembersRetrieved.Post(newMembers, EventArgs.Empty);
    }

    public Player? GetCachedPlayer(long playerUid) => members?.Find(one => one.UniqueId == playerUid);
}
