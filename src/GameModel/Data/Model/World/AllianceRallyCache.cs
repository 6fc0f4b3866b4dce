namespace Solvane.GameModel.Data;

/// <summary>The rallies that an alliance has going: as the server last told, with what has been heard of since.</summary>
public sealed class AllianceRallyCache(long allianceUid)
{
    private const int SecondsUntilOld = 10;

    private readonly OneRequest request = new();
    private List<Rally>? rallies;

    public EventSlot<EventArgs?> OnRalliesChanged { get; } = new();

    /// <summary>The rallies were asked for and have not come.</summary>
    public EventSlot<EventArgs?> Refused { get; } = new();

    /// <summary>
    /// Calls that are not in the list yet, as their leaders are still being looked up: the inbox entry of each leader's last one. Whoever
    /// hears meanwhile that it is over takes it out.
    /// </summary>
    public Dictionary<long, long> Called { get; } = [];

    /// <summary>The server second of the last answer.</summary>
    public long LastUpdated { get; private set; }

    /// <summary>How many the alliance leads.</summary>
    public int Count => rallies?.Count(static rally => !rally.HasLeaderLeft) ?? 0;

    /// <summary>Whether the server has answered, be it that there are none.</summary>
    public bool HasRallies() => rallies != null;

    public List<Rally>? GetRallies() => rallies;

    /// <summary>Asks the server, unless it is being asked.</summary>
    public void RequestRallies()
    {
        var task = new AllianceRalliesTask();
        task.OnRalliesReceived.Add(OnRalliesReceived);
        request.Run(task, success =>
        {
            if (!success)
                Refused.RaiseNow(this, null);
        });
    }

    /// <summary>Asks again after a while: only its leader hears of those who join a rally.</summary>
    public void KeepUpToDate()
    {
        if (TimerManager.GetServerTimeSeconds() >= LastUpdated + SecondsUntilOld)
            RequestRallies();
    }

    /// <summary>Everyone leads one rally at most, so a second one is dropped.</summary>
    public void AddRallyToList(Rally rally)
    {
        rallies ??= [];
        if (!rallies.Exists(one => one.GetOwnerUid() == rally.GetOwnerUid()))
            rallies.Add(rally);
    }

    /// <summary>
    /// The server tells of a new one. Whatever was known of its leader's last one is over; but the list may have told of this one already,
    /// and of those who march to it.
    /// </summary>
    public void AddCreatedRally(Rally rally)
    {
        if (rallies?.Find(one => one.IsSameAs(rally)) is { } known)
        {
            rally = known;
        }
        else
        {
            rallies?.RemoveAll(one => one.GetOwnerUid() == rally.GetOwnerUid());
            AddRallyToList(rally);
        }

        OnRalliesChanged.Post(this, null);
        Raise(new RallyEventArgs(RallyEventType.Created, rally));
    }

    public void RemoveRally(Rally rally)
    {
        rallies?.Remove(rally);
        OnRalliesChanged.Post(this, null);
    }

    /// <summary>The rally that gathers in the city on this tile.</summary>
    public Rally? GetBriefingRally(int cityX, int cityY) =>
        rallies?.Find(rally => rally.GetSituationRoom()?.City is { } city && city.X == cityX && city.Y == cityY);

    public Rally? GetBriefingRally(long ownerUid) =>
        IsValid(ownerUid) ? rallies?.Find(rally => rally.GetState() == Rally.RallyState.Briefing && rally.GetOwnerUid() == ownerUid) : null;

    public Rally? GetDeployedRally(long ownerUid) =>
        IsValid(ownerUid) ? rallies?.Find(rally => rally.GetState() == Rally.RallyState.Deployed && rally.GetOwnerUid() == ownerUid) : null;

    private static bool IsValid(long ownerUid)
    {
        if (ownerUid < 1)
            LogUtils.LogError("GetBriefingRally() owner uid is invalid: " + ownerUid);
        return ownerUid >= 1;
    }

    private static void Raise(RallyEventArgs args) => SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(args));

    private void OnRalliesReceived(object? sender, IReadOnlyList<Player>? players)
    {
        if (players == null
            || Player.GetCurrentPlayer() is not { } current
            || SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.GetRallyStructureSubtype() is not { } rallySubtype)
            return;
        List<Rally> former = [.. rallies ??= []];
        rallies.Clear();
        foreach (Player member in players.Where(player => player.GetAllianceUid() == allianceUid))
        {
            member.NetworkAlliance = current.NetworkAlliance;
            AddBriefingRally(member, current, rallySubtype);
            AddMarches(member, current);
        }
        // Nobody tells of a leader who has left since.
        former.FindAll(rally => rally.IsTakingAlong(current)).ForEach(AddRallyToList);
        KeepPlaces(rallies, former);
        LastUpdated = TimerManager.GetServerTimeSeconds();
        OnRalliesChanged.Post(this, null);
        Raise(new RallyEventArgs(RallyEventType.CacheUpdated));
    }

    /// <summary>The server puts leaders who join another rally last, while somebody may be about to join theirs or the next one.</summary>
    private static void KeepPlaces(List<Rally> rallies, List<Rally> former)
    {
        Rally[] sorted = [.. rallies.OrderBy(rally => former.FindIndex(rally.IsSameAs) is var place and >= 0 ? place : former.Count)];
        rallies.Clear();
        rallies.AddRange(sorted);
    }

    private void AddBriefingRally(Player member, Player current, string rallySubtype)
    {
        Structure? room = member.GetHome()?.GetHighestLevelStructureByBuildingType(rallySubtype);
        if (!SharedRallyUtils.IsRallyInProgress(room))
            return;
        // The player's own structure is the one that goes on changing.
        if (member.UniqueId == current.UniqueId)
            room = current.GetHome()?.GetHighestLevelStructureByBuildingType(rallySubtype) ?? room;
        AddRallyToList(new Rally(member.Name, member.PlayerIcon, member.GetRealmUid(), room, null));
    }

    private void AddMarches(Player member, Player current)
    {
        foreach (March march in member.marches)
        {
            // Troops that go home from a leader's last rally do not join the next one.
            if (march is { Intent: MarchIntent.JoinRally, Stage: MarchStage.Marching })
            {
                GetBriefingRally(march.DestinationX, march.DestinationY)?.AddJoinMarch(march);
            }
            else if (march.Intent == MarchIntent.Rally)
            {
                AddRallyToList(new Rally(member.Name, member.PlayerIcon, member.GetRealmUid(), null,
                    member.UniqueId == current.UniqueId ? TakeOver(march, current) : march));
            }
        }
    }

    /// <summary>The player's own march is the one that goes on changing. They may still have to hear that it has left.</summary>
    private static March TakeOver(March march, Player current)
    {
        if (current.GetRallyMarch() is { } own)
            return own;
        march.owner = current;
        foreach (AssignedCarrier assigned in march.carriers)
            assigned.CatchUp(current);
        return march;
    }
}
