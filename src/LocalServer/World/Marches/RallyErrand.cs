using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// Rallies: their troops gather in the leader's city, leave as one march (<see cref="RallyBattle"/>), and go home from there.
/// </summary>
internal static class RallyErrand
{
    /// <summary>Lets a player who is visited know a rally as it is now, as their client does.</summary>
    public static void Show(Player player, Rally rally)
    {
        AllianceRallyCache known = player.Controller!.GetRallyCache()!;
        if (known.GetRallies()?.Find(one => one.GetOwnerUid() == rally.GetOwnerUid()) is { } before)
            known.RemoveRally(before);
        known.AddRallyToList(rally);
    }

    /// <summary>Tells the alliance that a rally gathers.</summary>
    public static void Call(Happening happening, Player leader)
    {
        Report news = Describe(leader);
        Structure room = SharedRallyUtils.FindRoom(leader)!;
        if (room.rallyAssignedCarriers.At(0) is { } carrier)
        {
            news.Add(CarrierId, carrier.id)
                .Add(CarrierSubtype, carrier.carrierSubtype)
                .Add(NotificationWords.CarrierLevel, carrier.carrierLevel);
        }

        ChatRooms.Announce(happening.Store, happening.World.Design, leader, new JsonData
        {
            [Source] = "rally", [PlayerName] = leader.GetDisplayName(), [TargetX] = room.RallyTargetX, [TargetY] = room.RallyTargetY,
            [TargetType] = room.RallyTargetType ?? "", [TargetName] = room.RallyTargetName ?? "",
        });
        // The leader's own carriers have stats that this does not tell, and would lose them.
        long told = happening.TellAlliance(leader, NotificationSource.Rally, news, toPlayer: Describe(leader));
        // Their client counts from the news on.
        room.RallyStartTime = told + room.RallyDuration;
    }

    private static Report Describe(Player leader)
    {
        (Structure room, City home) = (SharedRallyUtils.FindRoom(leader)!, leader.GetHome()!);
        return Report.By(leader)
            .Add(TargetType, room.RallyTargetType)
            .Add(CityUid, home.GetUniqueId())
            .Add(CityX, home.X)
            .Add(CityY, home.Y)
            .Add(TargetX, room.RallyTargetX)
            .Add(TargetY, room.RallyTargetY)
            .Add(TargetName, room.RallyTargetName)
            .Add(TargetIcon, room.RallyTargetPlayerIcon)
            .Add(Capacity, room.RallyCapacity)
            .Add(Seconds, room.RallyDuration)
            .Add(RealmUid, leader.GetRealmUid());
    }

    /// <summary>An ally's item has made the rally faster.</summary>
    /// <param name="happening">The moment at which this happens.</param>
    /// <param name="ally">Who has used the item.</param>
    /// <param name="leader">Whose rally it is.</param>
    /// <param name="march">The rally's march with its new times.</param>
    /// <param name="item">The item.</param>
    public static void Hasten(Happening happening, Player ally, Player leader, March march, string item)
    {
        Journey way = happening.Visit(leader.UniqueId, player =>
        {
            March own = player.GetMarch(march.Id)!;
            (own.StageStartTime, own.StageCompleteTime) = (march.StageStartTime, march.StageCompleteTime);
            Journey hastened = happening.GoOn(player, own);
            Radar.Correct(hastened, player, own);
            return hastened;
        });
        way.VisitOthers();
        happening.TellAlliance(leader, NotificationSource.UseItemMarch, Report.By(ally)
            .Add(Subtype, item)
            .Add(TargetUid, leader.UniqueId)
            .Add(TargetName, leader.Name)
            .Add(TargetIcon, leader.PlayerIcon)
            .Add(TargetMarchId, march.Id)
            .AddTimes(march));
    }

    /// <summary>The leader has given the rally up.</summary>
    /// <param name="happening">The moment at which this happens.</param>
    /// <param name="leader">Whose rally it was.</param>
    /// <param name="groups">Who had joined.</param>
    /// <param name="news">What it was against.</param>
    public static void Cancel(Happening happening, Player leader, List<UnitGroup> groups, Report news)
    {
        happening.TellAlliance(leader, NotificationSource.RallyCancel, news);
        SendHome(happening, leader, groups, Error.NoRallyInProgress);
    }

    /// <summary>
    /// Ends the rally that gathers with a player who is visited, and who has not left the alliance yet: it has to hear of this.
    /// </summary>
    /// <param name="happening">The moment at which this happens.</param>
    /// <param name="leader">Whose rally it is.</param>
    /// <param name="room">Where everyone has gathered; the leader's city may have left it.</param>
    /// <param name="isSentAway">The alliance sends the leader away, who gets back what the rally has cost.</param>
    /// <returns>Sends everyone home, once the player has been left.</returns>
    public static Action Disband(Happening happening, Player leader, (int X, int Y)? room = null, bool isSentAway = false)
    {
        if (MarchLeader.FindRally(leader) == null)
            return () => { };
        Structure briefing = SharedRallyUtils.FindRoom(leader)!;
        List<UnitGroup> groups = [.. briefing.unitGroups];
        if (isSentAway)
        {
            SharedRallyUtils.RefundRallyCost(leader);
            happening.TellAlliance(leader, NotificationSource.RallyFailed, Report.By(leader)
                .Add(TargetX, briefing.RallyTargetX)
                .Add(TargetY, briefing.RallyTargetY)
                .Add(ErrorCode, (int)Error.TargetNotAlly));
        }
        else
        {
            happening.TellAlliance(leader, NotificationSource.RallyCancel, DescribeTarget(leader, briefing));
        }

        briefing.ClearRally();
        return () => SendHome(happening, leader, groups, Error.NoRallyInProgress, room);
    }

    /// <summary>A member is about to leave the alliance: their own rally ends, and their troops leave those that still gather.</summary>
    /// <param name="call">Which ends the membership.</param>
    /// <param name="member">Who is visited.</param>
    /// <param name="isSentAway">They have not chosen to leave.</param>
    /// <returns>Sends everyone home, once the member has left.</returns>
    public static Action Leave(CommandCall call, Player member, bool isSentAway)
    {
        Action sendHome = Disband(Happening.Now(call), member, isSentAway: isSentAway);
        long[] leaders = [.. (member.NetworkRalliedUnits ?? []).Select(one => one.Player).Where(one => one != member.UniqueId)];
        return () =>
        {
            sendHome();
            foreach (long leader in leaders)
                Withdraw(Happening.Now(call), leader, member.UniqueId, Error.TargetNotAlly);
        };
    }

    private static void Withdraw(Happening happening, long leader, long member, Error reason)
    {
        (Player host, UnitGroup? group) = happening.Visit(leader, player =>
        {
            List<UnitGroup> gathered = SharedRallyUtils.FindRoom(player)?.unitGroups ?? [];
            UnitGroup? own = gathered.GetByOwner(member);
            if (own != null)
            {
                gathered.Remove(own);
                AllianceNews.Push(happening.Store, player, WireWords.PlayerRallyRemove, new JsonData { [PlayerUid] = member });
            }

            return (player, own);
        });
        if (group != null)
            SendHome(happening, host, [group], reason);
    }

    /// <summary>The briefing is over.</summary>
    public static void Start(Journey journey)
    {
        // They have raised it since they joined.
        foreach (long shielded in FindShielded(journey))
            Withdraw(journey, journey.Entry.Player, shielded, Error.None);
        Action tellOthers = journey.Visit(journey.Entry.Player, leader =>
        {
            Structure room = SharedRallyUtils.FindRoom(leader)!;
            Report news = DescribeTarget(leader, room);
            Error obstacle = FindObstacle(journey, leader, room);
            return obstacle == Error.None ? SetOut(journey, leader, room, news) : GiveUp(journey, leader, room, news, obstacle);
        });
        tellOthers();
    }

    /// <summary>Why nobody can leave; none if they can. Since the call, the enemies may have been beaten, or become allies.</summary>
    private static Error FindObstacle(Journey journey, Player leader, Structure room) =>
        RealmClosing.IsLeaving(leader) || journey.Destination.IsDeserted(room.RallyPlace) ? Error.LocationMismatch
        : FindEnemy(journey, room.RallyPlace)?.IsFriendlyWith(leader) == true ? Error.TargetIsAlly
        // Comes last, since nobody joins for a target that is lost.
        : !leader.HasAlliance() || room.unitGroups.Count < Math.Max(1, SharedRallyUtils.GetMinimumRallyMembers(0)) ? Error.RallyMinimum
        : Error.None;

    /// <summary>The player whom the rally would fight; null for monsters.</summary>
    private static Player? FindEnemy(Journey journey, string? place) =>
        (journey.Destination.FindOtherCity()?.Owner ?? journey.Destination.FindRalliedMarch(place)?.Player) is { } enemy
            ? journey.Map.ReadPlayer(enemy)
            : null;

    /// <summary>Who has troops in an attack on another player, and a shield at home.</summary>
    private static IEnumerable<long> FindShielded(Journey journey) =>
        (FindAttack(journey.Map, journey.Entry.Player)?.unitGroups ?? []).Select(group => group.Owner)
            .Where(owner => owner != journey.Entry.Player && journey.Map.ReadPlayer(owner)?.GetHome()?.ShieldExpireTime > journey.Time);

    /// <summary>Everybody who has gathered leaves as one march of the leader's.</summary>
    /// <returns>Lets the others know, once the leader has been left.</returns>
    private static Action SetOut(Journey journey, Player leader, Structure room, Report news)
    {
        March plan = March.Create(leader.GetHome(), leader, room.RallyTargetX, room.RallyTargetY, MarchIntent.Rally);
        journey.Tell(leader, NotificationSource.RallyStart, Report.From(leader, plan)
            .AddUnits(UnitPrefix, room.GetUnitGroup(leader.UniqueId)?.units ?? []));
        March own = leader.marches[^1];
        news.Add(MarchId, own.Id).AddTimes(own);
        Journey way = journey.GoOn(leader, own);
        Radar.Warn(way, leader, own);
        return () =>
        {
            journey.TellAlliance(leader, NotificationSource.RallyStart, news);
            way.VisitOthers();
        };
    }

    /// <summary>Nobody leaves.</summary>
    /// <returns>Sends everyone home, once the leader has been left.</returns>
    private static Action GiveUp(Journey journey, Player leader, Structure room, Report news, Error obstacle)
    {
        List<UnitGroup> groups = [.. room.unitGroups];
        room.ClearRally();
        if (SharedRallyUtils.IsPaidBack(obstacle))
            SharedRallyUtils.RefundRallyCost(leader);
        return () =>
        {
            journey.TellAlliance(leader, NotificationSource.RallyFailed, news.Add(ErrorCode, (int)obstacle));
            SendHome(journey, leader, groups, obstacle);
        };
    }

    /// <summary>Whether the rally that gathers with a player attacks another one.</summary>
    public static bool IsAgainstPlayer(RealmMap map, long leader) => FindAttack(map, leader) != null;

    private static Structure? FindAttack(RealmMap map, long leader) =>
        map.ReadPlayer(leader) is { } host && SharedRallyUtils.FindRoom(host) is { IsRallyAgainstPlayer: true } room ? room : null;

    /// <summary>Why troops could not join the leader's rally if they were there now; none if they could.</summary>
    public static Error Check(RealmMap map, long leader, Player member, March march) =>
        Check(SharedRallyUtils.FindRoom(leader == member.UniqueId ? member : map.ReadPlayer(leader)!), member, march);

    /// <summary>Troops of a member, or the leader's own, have reached the city where the rally gathers.</summary>
    public static void Join(Journey journey)
    {
        (Player member, March march, Report report) = journey.Lead((player, own) => (player, own, Report.About(player, own)));
        long leader = journey.Map.At(journey.Entry.Realm, journey.Entry.X, journey.Entry.Y)?.Owner ?? 0;
        Error refusal = leader > 0 ? journey.Visit(leader, Receive) : Error.NoRallyInProgress;
        if (refusal != Error.None)
        {
            journey.Fail(refusal);
            return;
        }

        journey.Lead((player, _) =>
        {
            // The player adds to what they know of the rally, so it must be as it was before.
            Player host = leader == player.UniqueId ? player : journey.Map.ReadPlayer(leader)!;
            Show(player, new Rally(host.Name, host.PlayerIcon, journey.Entry.Realm, SharedRallyUtils.FindRoom(host), null));
            journey.Tell(player, NotificationSource.InteractJoinRally, report);
        });
        long origin = member.GetCity(march.StartX, march.StartY)?.GetUniqueId() ?? 0;
        if (leader != member.UniqueId)
            journey.Visit(leader, player => journey.Tell(player, NotificationSource.ReceivedJoinRally, report.Add(OriginUid, origin)));

        Error Receive(Player host)
        {
            report.AddTarget(host);
            return journey.Destination.IsStranger(host.GetCity(journey.Entry.X, journey.Entry.Y)) ? Error.LocationMismatch
                : leader != member.UniqueId && !host.IsFriendlyWith(member) ? Error.TargetNotAlly
                : Check(SharedRallyUtils.FindRoom(host), member, march);
        }
    }

    /// <summary>The march is back at the leader's city, and everyone goes home from there.</summary>
    public static void ComeHome(Journey journey)
    {
        var loot = new Reward("reward", "reward");
        (Player leader, March rally) = journey.Lead((player, march) =>
        {
            loot.currencies.AddRange(march.currencies);
            journey.Tell(player, NotificationSource.Return, Report.About(player, march));
            return (player, march);
        });
        foreach (long owner in loot.currencies.Count == 0
            ? []
            : rally.unitGroups.Select(one => one.Owner).Where(one => one != leader.UniqueId))
            VisitAlone(journey, owner, member => RallySpoils.ShareLoot(journey, member, loot, rally.GetShareCount()));
        // The leader's city may have moved since, and nobody has gone there with it.
        End(journey, leader, rally, (rally.StartX, rally.StartY));
    }

    /// <summary>The rally is over, and everyone goes home from its leader's city, or from where that was.</summary>
    public static void End(Happening happening, Player leader, March rally, (int X, int Y)? room = null)
    {
        Report news = Report.By(leader).Add(TargetX, rally.DestinationX)
            .Add(TargetY, rally.DestinationY).Add(Subtype, rally.DestinationSubtype).Add(TargetName, rally.DestinationName);
        happening.TellAlliance(leader, NotificationSource.RallyComplete, news, others: rally.unitGroups.Select(group => group.Owner));
        SendHome(happening, leader, [.. rally.unitGroups], Error.None, room);
    }

    /// <summary>Where the rally goes, and what stands there or who lives there.</summary>
    public static Report DescribeTarget(Player leader, Structure room) => Report.By(leader)
        .Add(TargetX, room.RallyTargetX)
        .Add(TargetY, room.RallyTargetY)
        .Add(Subtype, room.RallyPlace)
        .Add(TargetName, room.RallyPlace == null ? room.RallyTargetName : null);

    /// <summary>Sends the troops of a rally back to the cities that they come from. The leader's own are there already.</summary>
    /// <param name="happening">The moment at which this happens.</param>
    /// <param name="leader">Whose rally it was.</param>
    /// <param name="groups">Whose troops gathered.</param>
    /// <param name="reason">Why the rally has not set out; none for one that comes back.</param>
    /// <param name="room">Where everyone is; null for the leader's city.</param>
    private static void SendHome(Happening happening, Player leader, List<UnitGroup> groups, Error reason, (int X, int Y)? room = null)
    {
        (int X, int Y) city = (leader.GetHome()!.X, leader.GetHome()!.Y);
        foreach (UnitGroup group in groups)
        {
            VisitAlone(happening, group.Owner, member =>
            {
                member.RemoveRalliedUnits(leader.UniqueId);
                if (group.GetUnitCount() < 1)
                    return;
                City home = member.cities.Find(one => one.GetUniqueId() == group.CityOriginUid) ?? member.GetHome()!;
                (int x, int y) = group.Owner == leader.UniqueId ? city : room ?? city;
                March way = March.Create(member, home.X, home.Y, x, y, MarchIntent.JoinRally);
                happening.Tell(member, NotificationSource.JoinRallyReturning, Report.From(member, way)
                    .Add(ErrorCode, (int)reason).AddUnits(UnitPrefix, group.units));
            });
        }
    }

    /// <summary>One of them whose record fails must not keep the troops of all others, nor the leader in a realm that closes.</summary>
    private static void VisitAlone(Happening happening, long owner, Action<Player> step) =>
        happening.Store.TryAlone(() => happening.Visit(owner, step));

    private static Error Check(Structure? room, Player member, March march) =>
        !SharedRallyUtils.IsRallyInProgress(room) ? Error.NoRallyInProgress
        : room!.HasUnitGroupFor(member.UniqueId) ? Error.UnitsAlreadySent
        : room.RallyCapacity - room.GetUnitGroupCount() < march.units.GetTotalCount() ? Error.RallyCapacity
        : Error.None;
}
