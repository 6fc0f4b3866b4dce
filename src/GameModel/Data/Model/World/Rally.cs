namespace Solvane.GameModel.Data;

/// <summary>
/// An attack that several members of an alliance join. First their troops gather at a structure of the leader's home, then one march
/// takes them all along.
/// </summary>
public partial class Rally(string? playerName, int playerIcon, long realmUid, Structure? situationRoom, March? march)
{
    private List<March>? joinMarches;
    private Structure? situationRoom = situationRoom;
    private March? march = march;

    public enum RallyState
    {
        Briefing = 0,
        Deployed = 1,
    }

    public string? PlayerName => playerName;

    public int PlayerIcon => playerIcon;

    /// <summary>What the target is.</summary>
    public string? RallyType { get; } = march != null ? march.DestinationSubtype : situationRoom?.RallyTargetType;

    /// <summary>The leader belongs to the alliance no more, but may still take troops of its members along.</summary>
    public bool HasLeaderLeft { get; set; }

    private Player? Leader => march != null ? march.owner : situationRoom?.City?.Owner;

    public long GetRealmUid() => realmUid;

    public March? GetMarch() => march;

    public Structure? GetSituationRoom() => situationRoom;

    public RallyState GetState() => march != null ? RallyState.Deployed : RallyState.Briefing;

    /// <summary>Whether both are the same gathering or march of a leader, told twice.</summary>
    public bool IsSameAs(Rally other) => GetOwnerUid() == other.GetOwnerUid() && (situationRoom != null
        ? situationRoom.RallyStartTime == other.situationRoom?.RallyStartTime
        : march != null && march.Id == other.march?.Id);

    /// <summary>Troops of a member are on their way to the leader.</summary>
    public void AddJoinMarch(March joinMarch) => (joinMarches ??= []).Add(joinMarch);

    /// <summary>The troops leave.</summary>
    public void Start(March? rallyMarch)
    {
        if (rallyMarch == null)
        {
            LogUtils.LogError("Cannot start rally without a march");
            return;
        }
        if (march != null)
        {
            LogUtils.LogError("Unable to start rally as it's already deployed");
            return;
        }
        (situationRoom, march) = (null, rallyMarch);
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.Started, this)));
    }

    public long GetTimeRemaining() =>
        march?.GetStageTimeRemaining() ?? Math.Max(0, (situationRoom?.RallyStartTime ?? 0) - TimerManager.GetServerTimeSeconds());

    public int GetTargetDestinationX() => march?.DestinationX ?? situationRoom?.RallyTargetX ?? 0;

    public int GetTargetDestinationY() => march?.DestinationY ?? situationRoom?.RallyTargetY ?? 0;

    /// <summary>One group for each member.</summary>
    public IReadOnlyList<UnitGroup> GetUnitGroups() => march?.unitGroups ?? situationRoom?.unitGroups ?? [];

    public UnitGroup? GetUnitGroup(long playerUid) => GetUnitGroups().GetByOwner(playerUid);

    /// <summary>Whether troops of a player march with this leader, who is somebody else.</summary>
    public bool IsTakingAlong(Player player) =>
        march != null && GetOwnerUid() != player.UniqueId && player.GetRalliedUnits(GetOwnerUid()) != null;

    /// <summary>A member's troops no longer take part. Those that march go on.</summary>
    public void RemoveUnitGroup(long playerUid) => situationRoom?.unitGroups.RemoveAll(group => group.Owner == playerUid);

    public long GetUnitCount() => SharedUnitUtils.GetUnitCount(GetUnitGroups());

    public int GetContributorsCount() => GetUnitGroups().Count;

    public long GetTotalPower() => GetUnitGroups().GetCurrentPower();

    /// <summary>The troops on their way to the leader. Of those who have arrived, the list may still tell that they march.</summary>
    public long GetJoinUnitCount() =>
        joinMarches?.Where(march => GetUnitGroup(march.owner?.UniqueId ?? 0) == null).Sum(march => march.GetTotalUnitCount()) ?? 0;

    /// <summary>Once the rally has left, nobody else can join.</summary>
    public long GetRallyCapacity() => march != null ? GetUnitCount() : situationRoom?.RallyCapacity ?? 0;

    public long GetRemainingRallyCapacity() => Math.Max(0, GetRallyCapacity() - GetJoinUnitCount() - GetUnitCount());

    public bool IsFull() => GetRemainingRallyCapacity() < 1;

    public bool IsInProgress() => march != null || SharedRallyUtils.IsRallyInProgress(situationRoom);

    public long GetOwnerUid() => Leader?.UniqueId ?? -1;

    public string? GetOwnerName() => playerName != null && march?.owner != null
        ? Player.GetDisplayName(playerName, march.owner.UniqueId)
        : Leader?.GetDisplayName();
}
