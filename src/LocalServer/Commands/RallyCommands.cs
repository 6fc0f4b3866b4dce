namespace Solvane.LocalServer.Commands;

/// <summary>Calls the player's alliance to a rally.</summary>
public sealed class StructureRally : MarchCommand
{
    public override string Path => CommandInterface.Structure + "rally";

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure room = FindStructure(call, player);
        var (x, y, seconds) = (call.Parameters.Int(WireWords.X), call.Parameters.Int(WireWords.Y), call.Parameters.Int("seconds"));
        if (call.World.IsCeasefire(call.Store.Now))
            return ServerReply.Failure(Error.PvPDisabled, "There are no rallies while players cannot attack each other.");
        if (SharedRallyUtils.GetRallyDurations()?.Contains(seconds) != true)
            return ServerReply.Failure(Error.SecurityLimit, $"No rally gathers for {seconds} seconds.");
        if (RealmClosing.IsLeaving(player))
            return ServerReply.Failure(Error.TeleportInProgress, "The rally would set out for a tile of the next realm.");
        if (!Alliance.CheckPermission(player, Alliance.RallyPermission))
            return ServerReply.Failure(Error.SecurityLimit, "The player's rank does not call rallies.");
        // Clients know only what they have heard: two members may have called the last one in the same moment.
        if (CountRallies(call.Store, player.GetAllianceUid()) >= SharedRallyUtils.GetRallyLimit(player))
            return ServerReply.Failure(Error.SecurityLimit, "The alliance leads as many rallies as it can.");
        call.World.OpenMap(call.Store).Reveal(player.GetRealmUid(), x, y);
        if (FindTarget(call, player, x, y) is not { } target)
            return ServerReply.Failure(Error.LocationMismatch, "There is nothing to attack.");
        ServerReply reply = Do(new CreateRallyTask(room, ReadCarriers(call, player), target, seconds));
        if (!reply.IsSuccess)
            return reply;
        RallyErrand.Call(Happening.Now(call), player);
        City home = player.GetHome()!;
        var rally = new NeighbourRallies.Gathering(
            player.UniqueId, player.GetAllianceUid(), home.X, home.Y, room.RallyStartTime, room.RallyCapacity);
        call.Later.Add(() => NeighbourRallies.Answer(call, rally));
        return reply;
    }

    /// <summary>Counts the rallies that gather, and those that are out.</summary>
    private static int CountRallies(StoreChange store, long alliance) =>
        AllianceRegister.ListMembers(store, alliance)
            .Count(one => store.Marches.Of(one).Exists(march => march.Intent == MarchIntent.Rally));

    private static RallyTarget? FindTarget(CommandCall call, Player player, int x, int y)
    {
        IRealmLocation? present = SharedDestinationUtils.GetDestination(player.GetRealmUid(), x, y);
        if (present is City city)
        {
            if (city.Owner is not { } host)
                return null;
            // The leader has not seen yet what has changed there.
            if (host.IsFriendlyWith(player))
                throw new RefusedException(Error.TargetIsAlly, "The city belongs to an ally.");
            return city.HasShield()
                ? throw new RefusedException(Error.TargetShielded, "A shield protects the city.")
                : new RallyTarget(x, y, city.type, host.Name, host.PlayerIcon);
        }

        // As every attacker does, a rally meets the troops that are busy there, whoever holds the place.
        Player? busy = FindBusy(call, player, x, y);
        if (busy?.IsFriendlyWith(player) == false)
            return new RallyTarget(x, y, "march", busy.Name, busy.PlayerIcon);
        return present is Location place && (busy == null || place.HasUnits()) ? new RallyTarget(x, y, place.type, place.subtype, 0) : null;
    }
}

/// <summary>Lets the rally leave before its time.</summary>
public sealed class StructureRallyGo : MarchCommand
{
    public override string Path => CommandInterface.Structure + "rally_go";

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure room = FindStructure(call, player);
        // Without anybody it would only be over.
        if (room.GetUnitGroupCount() < 1)
            return ServerReply.Failure(Error.RallyMinimum, "Nobody has joined the rally.");
        ServerReply reply = Grant(new StartRallyTask(room));
        if (reply.IsSuccess && MarchLeader.FindRally(player) is { } rally)
            call.Later.Add(() => RallyErrand.Start(Happening.Now(call).With(rally)));
        return reply;
    }
}

/// <summary>Gives the rally up, and sends everyone home again.</summary>
public sealed class StructureRallyCancel : MarchCommand
{
    public override string Path => CommandInterface.Structure + "rally_cancel";

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure room = FindStructure(call, player);
        if (MarchLeader.FindRally(player) == null)
            return ServerReply.Failure(Error.NoRallyInProgress, "The rally has left, or is over.");
        List<UnitGroup> groups = [.. room.unitGroups];
        Report news = RallyErrand.DescribeTarget(player, room);
        ServerReply reply = Grant(new CancelRallyTask(room));
        if (!reply.IsSuccess)
            return reply;
        var happening = Happening.Now(call);
        call.Later.Add(() => RallyErrand.Cancel(happening, player, groups, news));
        return reply;
    }
}

/// <summary>Speeds up a rally that an ally leads.</summary>
public sealed class AllianceItemMarch : MarchCommand
{
    public override string Path => CommandInterface.Alliance + WireWords.ItemMarch;

    protected override int GetMostLookBack(CommandCall call) => MarchTask.EarliestStart;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string item = call.Parameters.Text(WireWords.ItemSubtype);
        long id = call.Parameters.Long(WireWords.MarchId);
        Player leader = Known(call.World.OpenMap(call.Store).ReadPlayer(call.Parameters.Long(WireWords.TargetUid)), "ally");
        if (!player.HasAlliance() || leader.GetMarch(id) is not { } march || !IsOnItsWay(march) || !leader.IsFriendlyWith(player))
            return OutOfStep("The rally is over, or strikes at this moment.");
        march.owner = leader;
        if (!UseMarchItemTask.ValidateMarchBoost(march, item))
            return OutOfStep("The march would be faster than marches may be.");
        RallyErrand.Show(player, new Rally(leader.Name, leader.PlayerIcon, player.GetRealmUid(), null, march));
        ServerReply reply = Do(
            new UseAllianceMarchItemTask(item, id, ActionLocation.March, leader.UniqueId), () => Hasten(call, march, item));
        if (reply.IsSuccess)
            call.Later.Add(() => RallyErrand.Hasten(Happening.Now(call), player, leader, march, item));
        return reply;
    }
}

/// <summary>Tells who of the player's alliance leads a rally or joins one.</summary>
public sealed class AllianceRallies : CommandHandler
{
    private static readonly MarchIntent[] ofRallies = [MarchIntent.Rally, MarchIntent.JoinRally];

    public override string Path => CommandInterface.Alliance + "rallies";

    public override bool SettlesChallenges(FormParameters parameters) => true;

    public override ServerReply Handle(CommandCall call)
    {
        var players = call.World.LookUp(call.Store, call.Player, call.Moment, ["alliance"])["alliance"] is { } alliance
            ? call.Store.Documents.FindRallying((long)alliance, ofRallies).ConvertAll(one => one.Document)
            : [];
        ILookup<(long, long), long> departures = players.SelectMany(ListGatherings).ToLookup(one => one.Home, one => one.Start);
        // Clients read one after the other, and have to know a rally before those who join it. A new one stands at the end, as for those
        // who hear of it.
        IEnumerable<JsonData> shown = players.Select(player => Describe(player, departures)).OfType<JsonData>()
            .OrderBy(json => json["marches"]!.Items.Any(IsJoining)).ThenBy(FindCall);
        return ServerReply.Success(new JsonData { [WireWords.Results] = new JsonData { ["players"] = JsonData.NewArray(shown) } });
    }

    private static IEnumerable<((long, long) Home, long Start)> ListGatherings(JsonData player) =>
        from city in player["cities"]!.Items
        from room in city["structures"]?.Items ?? []
        where IsGathering(room)
        select (ReadTile(city, WireWords.X, WireWords.Y), (long)room["rally_start_ts"]);

    private static JsonData? Describe(JsonData player, ILookup<(long, long), long> departures)
    {
        JsonData shown = PublicProfile.Of(player);
        shown["marches"] = JsonData.NewArray((player["marches"]?.Items ?? [])
            .Where(json => ofRallies.Contains(IntentOf(json)) && !IsLate(json!, departures)));
        bool isGathering = false;
        foreach (var (city, publicCity) in player["cities"]!.Items.Zip(shown["cities"]!.Items))
        {
            IReadOnlyList<JsonData?> structures = city!["structures"]?.Items ?? [];
            isGathering |= structures.Any(IsGathering);
            publicCity!["structures"] = JsonData.NewArray(
                structures.Zip(publicCity["structures"]!.Items, (whole, known) => IsGathering(whole) ? whole : known));
        }

        return isGathering || shown["marches"]!.Items.Count > 0 ? shown : null;
    }

    /// <summary>
    /// Whether troops reach the rally only after it has left. Clients count whoever is on the way there, and others would find it full.
    /// </summary>
    private static bool IsLate(JsonData march, ILookup<(long, long), long> departures) => IsJoining(march)
        && departures[ReadTile(march, "destination_x", "destination_y")].ToArray() is { Length: > 0 } starts
        && Array.TrueForAll(starts, start => start < march["stage_complete_ts"].GetLong(warn: false));

    /// <summary>Documents leave out what is 0, as at the map's edge.</summary>
    private static (long X, long Y) ReadTile(JsonData? place, string x, string y) =>
        (place.Get(x).GetLong(warn: false), place.Get(y).GetLong(warn: false));

    /// <summary>When the player has called the rally that gathers.</summary>
    private static long FindCall(JsonData player) => player["cities"]!.Items
        .SelectMany(city => city!["structures"]!.Items)
        .Where(IsGathering)
        .Select(room => (long)room!["rally_start_ts"] - room["rally_duration"].GetLong(warn: false)).FirstOrDefault();

    private static bool IsGathering(JsonData? structure) => structure?["rally_start_ts"] != null;

    private static bool IsJoining(JsonData? march) => IntentOf(march) == MarchIntent.JoinRally;

    private static MarchIntent IntentOf(JsonData? march) => (MarchIntent)march.Get("intent").GetInt(warn: false);
}
