namespace Solvane.LocalServer.World;

/// <summary>Lets players whom the server plays be good allies, so that nobody plays alone.</summary>
internal static class Neighbours
{
    /// <summary>Whoever stays away for longer is left alone, and a world in which nobody plays stands still.</summary>
    private const long LongestAbsence = 2 * CommonTimeUtils.SecondsPerDay;

    /// <summary>Everyone who wants to help has done so by then.</summary>
    private const int HelpSeconds = 28;

    private const int MostGivers = 5;

    /// <summary>What a neighbour asks for is left to the players, but for so many.</summary>
    private const int HelpersOfNeighbours = 2;

    /// <summary>Neighbours look in for so many seconds at a time, once in so many of these spans on average.</summary>
    private const long VisitSeconds = 600;
    private const int SpansBetweenVisits = 6;

    private const string LastDeed = "last_deed";

    private const int Dropships = 4;

    /// <summary>How full the stores of neighbours get, and how much of their room comes in every hour.</summary>
    private const double FullStore = 0.6;
    private const double HourlyIncome = 0.02;

    /// <summary>An alliance takes those who have a fourth of its weakest member's power.</summary>
    private const int LeastShare = 4;

    /// <summary>Who has no alliance comes to a new one, or asks to be invited.</summary>
    private static readonly int[] secondsUntilSettlersCome = [45, 100, 170];

    public static bool IsNeighbour(long player) => player >= PlayerTable.FirstServed;

    /// <summary>
    /// Whether the player was at that moment. Whoever comes back is here already while the world catches up with what they have missed.
    /// </summary>
    public static bool IsLongAway(StoreChange store, long player) =>
        store.Players.GetLeaveTime(player, store.Now) < store.Now - LongestAbsence;

    /// <summary>Whether everybody was long away at that moment.</summary>
    public static bool IsWorldAsleep(StoreChange store) => store.Players.GetLastLeaveTime(store.Now) < store.Now - LongestAbsence;

    /// <summary>Gives a command as a neighbour, whom others see to be here then. It may be nobody's in particular.</summary>
    public static ServerReply Act(
        GameWorld world, StoreChange store, long neighbour, string parameters, Func<CommandCall, ServerReply> command)
    {
        ServerReply reply = command(new CommandCall(neighbour, new FormParameters(parameters), store, world));
        if (reply.IsSuccess && IsNeighbour(neighbour))
            NoteDeed(store, neighbour, store.Now);
        return reply;
    }

    /// <summary>Others see that a neighbour was here at that moment.</summary>
    public static void NoteDeed(StoreChange store, long neighbour, long time) =>
        store.Documents.Write(LastDeed, neighbour, new JsonData { [LastDeed] = Math.Max(time, FindLastDeed(store, neighbour)) });

    /// <summary>
    /// When a neighbour last did something or looked in. The latter is the same for everyone who asks, and needs no memory.
    /// </summary>
    public static long FindLastVisit(StoreChange store, long neighbour)
    {
        long span = store.Now / VisitSeconds;
        while (new Random((int)(neighbour + (span * 31))).Next(SpansBetweenVisits) != 0)
            span--;
        return Math.Max(FindLastDeed(store, neighbour), Math.Min(store.Now, (span + 1) * VisitSeconds));
    }

    /// <summary>A dropship that can leave now, with a neighbour who is visited. They come into the world without any.</summary>
    public static Carrier? FindCarrier(Player neighbour)
    {
        neighbour.CarrierLimit = Math.Max(neighbour.CarrierLimit, Dropships);
        while (neighbour.marchCarriers.Count < Dropships && MoldManager.Get()?.FindMold<CarrierMold>("generic") is { } kind)
            neighbour.AddCarrier(kind, level: 0);
        return neighbour.marchCarriers.Find(one =>
            SharedMarchUtils.IsCarrierUnlocked(neighbour, one.Id) && SharedCarrierUtils.IsCarrierAvailable(neighbour, one));
    }

    /// <summary>
    /// Nobody collects what neighbours produce, so their stores fill by themselves: whoever raids them is to find something. What their
    /// troops live on stays in the fields.
    /// </summary>
    public static void FillStores(Player neighbour, long now)
    {
        double hours = (double)(now - neighbour.LastAccessedTime) / CommonTimeUtils.SecondsPerHour;
        HashSet<string?> eaten =
            [.. neighbour.cities.SelectMany(city => city.units).SelectMany(unit => unit.upkeepCosts).Select(cost => cost.TargetSubtype)];
        foreach (CurrencyMold one in MoldManager.Get()?.GetMolds<CurrencyMold>() ?? [])
        {
            if (!one.req_storage || eaten.Contains(one.subtype))
                continue;
            (long room, long stock) = (neighbour.GetStorageLimit(one.subtype), neighbour.CurrencySet.Quantity(one.subtype));
            long most = (long)(room * FullStore);
            if (stock < most)
                neighbour.CurrencySet.SetCurrency(
                    one.subtype, (long)Math.Min(most, stock + (room * HourlyIncome * hours)), RewardSource.Unknown);
        }
    }

    /// <summary>
    /// Nobody orders it for neighbours, so their wounded are treated at once. Whoever they stand by finds them in strength again.
    /// </summary>
    public static void TreatWounded(Player neighbour)
    {
        if (neighbour.GetHome() is not { } home
            || home.GetProductionQueue(ProductionQueue.HospitalSubtype) is not { } queue || !queue.IsEmpty())
            return;
        foreach (Structure bay in home.structures.Where(one => one.IsHospital()))
        {
            List<Unit> wounded = [.. bay.units];
            bay.units.Clear();
            wounded.ForEach(queue.Add);
        }
    }

    /// <summary>A member asks for help: some of the neighbours in the alliance come, a few at a time.</summary>
    public static void AskForHelp(CommandCall call, long alliance, AllianceHelpRequest request)
    {
        var random = new Random((int)request.Id);
        long[] helpers = [.. AllianceRegister.FindNeighbours(call.Store, alliance).Where(one => one != request.Player)];
        random.Shuffle(helpers);
        int most = IsNeighbour(request.Player) ? HelpersOfNeighbours
            : request.subtype == RequestItemHelpTask.ItemRequest ? MostGivers
            : int.MaxValue;
        foreach (long helper in helpers.Take(Math.Min(request.Limit, most)))
        {
            PlanHelp(call.Store, helper, request, random);
            if (request.subtype == RequestItemHelpTask.ItemRequest)
                call.VisitLater(helper, one => FindGift(one, request));
        }
    }

    /// <summary>A neighbour has come to an alliance, where a player may have asked before anybody could hear it.</summary>
    public static void AnswerOpen(StoreChange store, Player newcomer)
    {
        foreach (AllianceHelpRequest request in newcomer.NetworkAlliance!.helpRequests.Where(one =>
            !IsNeighbour(one.Player) && one.helpers.Count < MostGivers))
        {
            PlanHelp(store, newcomer.UniqueId, request, new Random((int)request.Id));
            if (request.subtype == RequestItemHelpTask.ItemRequest)
                FindGift(newcomer, request);
        }
    }

    private static void PlanHelp(StoreChange store, long helper, AllianceHelpRequest request, Random random) => NeighbourPlans.Add(
        store, helper, random.Next(4, HelpSeconds), WireWords.Help, $"{WireWords.HelpRequestUid}={request.Id}");

    /// <summary>Whoever wants to give something must have it.</summary>
    private static void FindGift(Player helper, AllianceHelpRequest request) =>
        helper.Inventory.AddItem(request.TargetSubtype, 1, ignoreMax: true);

    /// <summary>Whoever is free accepts an invitation; the others stay with their own.</summary>
    public static void Invite(StoreChange store, long alliance, JsonData neighbour)
    {
        long uid = (long)neighbour[WireWords.Uid];
        string answer = neighbour.HasAlliance() ? WireWords.Decline : WireWords.Join;
        NeighbourPlans.Add(store, uid, new Random((int)uid).Next(20, 90), answer, $"{WireWords.AllianceUid}={alliance}");
    }

    /// <summary>
    /// Neighbours take whoever is not much weaker than the weakest of them. What players who lead an alliance want nobody knows.
    /// </summary>
    public static bool WouldInvite(StoreChange store, long alliance, long power)
    {
        List<(long Id, JsonData Document)> members = AllianceRegister.FindMembers(store, alliance);
        return !IsNeighbour(FindLeader(members)) || power * LeastShare >= members.Min(one => one.Document.GetPower());
    }

    /// <summary>A player asks to be invited. Where a neighbour leads, they answer soon.</summary>
    public static void Judge(StoreChange store, long alliance, Player applicant)
    {
        long leader = FindLeader(AllianceRegister.FindMembers(store, alliance));
        if (!IsNeighbour(leader))
            return;
        string answer = WouldInvite(store, alliance, applicant.Power) ? WireWords.Invite : WireWords.DeclineApplication;
        NeighbourPlans.Add(store, leader, new Random((int)store.Now).Next(15, 75), answer, $"{WireWords.TargetUid}={applicant.UniqueId}");
    }

    /// <summary>Invites a player who has asked for it, unless they no longer wait.</summary>
    public static ServerReply Accept(CommandCall call)
    {
        long own = call.Store.Documents.Read(WireWords.Player, call.Player)!["alliance"].GetLong(warn: false);
        JsonData? alliance = call.Store.Documents.Read(AllianceRegister.Kind, own);
        return AllianceRegister.IsAsked(alliance, call.Parameters.Long(WireWords.TargetUid))
            ? new AllianceInvitePlayer().Handle(call)
            : ServerReply.Failure(Error.Sync, "The player does not ask any more.");
    }

    /// <summary>
    /// An alliance was founded, or lets others in now. As long as no neighbour is there, those come who are about as strong as its leader.
    /// </summary>
    public static void Welcome(StoreChange store, Alliance alliance, Player founder)
    {
        if (alliance.Status == AllianceStatus.Closed || AllianceRegister.FindNeighbours(store, alliance.GetUniqueId()).Count > 0)
            return;
        string way = alliance.Status == AllianceStatus.Open ? WireWords.Join : WireWords.Apply;
        IEnumerable<long> free = store.Documents.ReadAll(WireWords.Player, PlayerTable.FirstServed)
            .Where(one => !one.Document.HasAlliance())
            .OrderBy(one => Math.Abs(one.Document.GetPower() - founder.Power))
            .Select(one => one.Id);
        foreach (var (neighbour, seconds) in free.Zip(secondsUntilSettlersCome))
            NeighbourPlans.Add(store, neighbour, seconds, way, $"{WireWords.AllianceUid}={alliance.GetUniqueId()}");
    }

    /// <summary>0 when nobody leads.</summary>
    public static long FindLeader(List<(long Id, JsonData Document)> members) =>
        members.Find(one => one.Document.GetAllianceRank() == AllianceRank.GetLeaderRankSubtype()).Id;

    private static long FindLastDeed(StoreChange store, long neighbour) =>
        store.Documents.Read(LastDeed, neighbour)?[LastDeed].GetLong() ?? 0;
}
