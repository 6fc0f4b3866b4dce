namespace Solvane.LocalServer.World;

/// <summary>
/// When a realm's last day is over, all who still live there move to the next one, with their alliances and all that they own. Whoever is
/// played by a client arrives while it looks, so that it can tell.
/// </summary>
internal static class RealmClosing
{
    /// <summary>The plan of moving everyone, or one player.</summary>
    public const string Move = "/realm/close";

    /// <summary>The plan of reading some of the players before all of them move.</summary>
    public const string Prepare = "/realm/prepare_close";

    /// <summary>The plan of a home's arrival.</summary>
    public const string Arrive = "/realm/arrive";

    /// <summary>So long before the end the server begins to read the players.</summary>
    private const int PreparationSeconds = 300;

    /// <summary>So many of them are read in each second.</summary>
    private const int ReadAtOnce = 10;

    /// <summary>From the sign-in until the home arrives.</summary>
    private const int ArrivalSeconds = 5;

    public static void Plan(StoreChange store, long realm, long time)
    {
        store.Plans.Add(Math.Max(store.Now, time - PreparationSeconds), player: 0, Prepare, $"{WireWords.RealmUid}={realm}");
        PlanMove(store, realm, time);
    }

    /// <summary>
    /// To read a player who is away takes ten times as long as to move them. Everybody would wait for seconds while a thousand are read.
    /// </summary>
    public static void ReadSome(GameWorld world, StoreChange store, Plan plan)
    {
        long realm = new FormParameters(plan.Parameters).Long(WireWords.RealmUid);
        if (!Realms.IsClosing(store, realm) || Realms.IsOver(store, realm))
            return;
        List<long> next = store.People.FindInRealm(realm, plan.Player, ReadAtOnce);
        next.ForEach(player => store.TryAlone(() => world.FindNextEnd(store, player)));
        if (next.Count == ReadAtOnce)
            store.Plans.Add(store.Now + 1, next[^1], Prepare, plan.Parameters);
    }

    /// <summary>All others may have moved while nothing could happen to this player.</summary>
    public static void Follow(StoreChange store, Player player)
    {
        if (!IsLeaving(player) && Realms.IsOver(store, player.HomeRealm))
            PlanMove(store, player.HomeRealm, store.Now, player.UniqueId);
    }

    /// <summary>A player has signed in. Their home may be on its way since the realm has closed.</summary>
    public static void Expect(StoreChange store, Player player)
    {
        if (IsLeaving(player) && !store.Plans.Has(player.UniqueId, Arrive))
            store.Plans.Add(store.Now + ArrivalSeconds, player.UniqueId, Arrive, "");
    }

    /// <summary>A player was cut off. If their realm has closed meanwhile, their client has yet to hear that it must load anew.</summary>
    public static void TellLate(StoreChange store, long uid, JsonData player)
    {
        long realm = player.GetRealm();
        if (Realms.IsOver(store, realm) && player.GetHome()["teleporting"].GetBoolean(warn: false) && !store.Plans.Has(uid, Arrive))
            store.Pushes.EndSession(uid, realm, store.Now);
    }

    /// <summary>Whether the home is on its way to another realm.</summary>
    public static bool IsLeaving(Player player) =>
        player.GetHome() is { Teleporting: true, TeleportRealm: > 0 } home && home.TeleportRealm != player.GetRealmUid();

    /// <summary>Where the player lives, or is about to.</summary>
    public static long GetHomeRealm(Player player) => IsLeaving(player) ? player.GetHome()!.TeleportRealm : player.HomeRealm;

    public static void MoveEveryone(GameWorld world, StoreChange store, Plan plan)
    {
        long realm = new FormParameters(plan.Parameters).Long(WireWords.RealmUid);
        // The realm may have been opened again, or have got more time.
        if (!Realms.IsOver(store, realm) || Realms.FindNext(store, realm) is not { } target)
            return;
        // What has ended by now was won among those who still live here.
        world.SettleChallenges(store);
        world.EnterRealm(store, target);
        RealmMap map = world.OpenMap(store);
        var everywhere = store.Documents.ReadAll(AllianceRegister.Kind).ToLookup(one => one.Document["realm"].GetLong(warn: false));
        List<(long Id, JsonData Document)> alliances = [.. everywhere[realm]];
        List<TileBox> taken = [.. everywhere[target].SelectMany(one => FindGround(one.Document))];
        foreach (var (id, alliance) in alliances)
        {
            MoveAlliance(store, map, id, alliance, target, taken);
            taken.AddRange(FindGround(alliance));
        }

        AllianceRegister.TellPartners(store, [.. alliances.Select(one => one.Id)]);
        long[] people = plan.Player > 0 ? [plan.Player] :
        [
            // Whoever has been away since another realm closed is still on the way to this one.
            .. RealmPeople.ReadAll(store, realm)
                .Concat(store.Documents.FindSettled().Select(one => one.Document).Where(one => one.GetHomeRealm() == realm))
                .Select(json => (long)json[WireWords.Uid]).Distinct(),
        ];
        Array.ForEach(people, player => store.TryAlone(() => SetOut(world, store, player, target)));
        // The realm may open again, and those who have held them come back or be no more.
        map.FreeSecurables(realm);
        foreach (long player in people)
        {
            if (Neighbours.IsNeighbour(player))
                store.TryAlone(() => Settle(world, store, player));
            else
                store.Pushes.EndSession(player, realm, store.Now);
        }
    }

    private static void PlanMove(StoreChange store, long realm, long time, long player = 0) =>
        store.Plans.Add(time, player, Move, $"{WireWords.RealmUid}={realm}");

    /// <summary>
    /// The home sets out. All marches turn back, or one that wins a landmark would bring the home there, for good. The player's rallies end
    /// before anybody arrives: whoever has troops in one gets them back with the arrival, and would have them twice.
    /// </summary>
    private static void SetOut(GameWorld world, StoreChange store, long uid, long target)
    {
        List<Action> later = [];
        MarchEntry[] rallies = world.Visit(store, uid, player =>
        {
            City home = player.GetHome()!;
            CorePlayerController.BeginTeleport(home, home.X, home.Y, target, capturable: null);
            // The realm that the home has never left may be open again.
            home.Teleporting = target != player.GetRealmUid();
            // Whoever is away for long would keep them where nobody can free them.
            player.Controller!.ReleasePrisoners();
            new MarchesOutside(Happening.Now(world, store), player, later).LeaveRealm();
            foreach (March trade in player.marches.Where(one => one is { Intent: MarchIntent.Delivery, Stage: MarchStage.Marching }))
                trade.PayTaxBack();
            player.Controller!.RecallMarches();
            return MarchLeader.ListMarches(player).Where(entry => entry.Intent == MarchIntent.Rally).ToArray();
        });
        // Those whose record fails must not keep their allies here.
        later.ForEach(visit => store.TryAlone(visit));
        // While the home was on its way it has won no ground, and one that stays after all does not arrive.
        foreach (Place city in store.Places.OwnedBy(uid).Where(one => one.Realm == target).ToArray())
            CityGround.Expect(store, city);
        foreach (MarchEntry rally in rallies)
        {
            Journey journey = Happening.Now(world, store).With(rally);
            if (rally.Stage == MarchStage.Staging)
                RallyErrand.Start(journey);
            else
                RallyErrand.ComeHome(journey);
            journey.VisitOthers();
        }
    }

    /// <summary>The home stands in its new realm. While nobody looks, it waits for the next sign-in.</summary>
    public static void Settle(GameWorld world, StoreChange store, Plan plan)
    {
        if (world.IsPresent(plan.Player))
            Settle(world, store, plan.Player);
    }

    private static void Settle(GameWorld world, StoreChange store, long uid)
    {
        (long realm, Location? capital) = world.Visit(store, uid, player =>
        {
            RealmMap map = world.OpenMap(store);
            City home = player.GetHome()!;
            if (!IsLeaving(player) || map.FindHome(home.TeleportRealm, home.TeleportX, home.TeleportY) is not { } tile)
                return default;
            (home.TeleportX, home.TeleportY) = tile;
            map.Reveal(home.TeleportRealm, tile.X, tile.Y);
            // Nobody has paid for it, but everybody is welcomed.
            new CityMove(store, world, player).Arrive(SharedPlayerUtils.GetService<IItemService>()!.GetRelocateItemSubtype());
            return (player.GetRealmUid(), SharedAllianceUtils.IsLeader(player) ? Throne.FindCapital(map, player) : null);
        });
        // The others may have won it before their leader came.
        if (capital != null)
            Throne.Pass(Happening.Now(world, store), uid, realm, capital);
    }

    /// <summary>
    /// Its nodes stand at new places, and what it has fought for stays behind. Those who live there keep their ground, which would fall to
    /// an older node beside it, and so do those who have just come.
    /// </summary>
    private static void MoveAlliance(StoreChange store, RealmMap map, long uid, JsonData alliance, long target, List<TileBox> taken)
    {
        store.Ground.Release(uid);
        alliance["realm"] = target;
        foreach (JsonData? node in alliance["nodes"]?.Items ?? [])
        {
            (int x, int y) = NodeGround.FindTile(node!);
            if ((map.FindFree(target, x, y, isWanted: tile => !taken.Exists(one => one.Contains(tile.X, tile.Y)))
                ?? map.FindAnywhere(target, x, y, room: 0)) is not { } tile)
                continue;
            (node![WireWords.X], node[WireWords.Y]) = (tile.X, tile.Y);
            store.Places.Write(new Place((long)node[WireWords.Uid], target, tile.X, tile.Y, -uid));
        }

        store.Documents.Write(AllianceRegister.Kind, uid, alliance);
    }

    /// <summary>Where another alliance's node would share the ground with one of these.</summary>
    private static IEnumerable<TileBox> FindGround(JsonData alliance) => (alliance["nodes"]?.Items ?? [])
        .Select(node => NodeGround.FindTile(node!)).Select(tile => TileBox.Around(tile.X, tile.Y, 2 * NodeGround.Reach));
}
