using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// What alliances want that are led by players whom the server plays: the capital and the silos, ground at their borders, and to use what
/// they hold. They do one thing at a time, a few times a day.
/// </summary>
internal static class Campaigns
{
    /// <summary>The plan of the next step; it is the leader's.</summary>
    public const string Go = "/neighbour/campaign";

    private const int Hour = CommonTimeUtils.SecondsPerHour;
    private const int ShortestPause = 8 * Hour;
    private const int LongestPause = 16 * Hour;

    /// <summary>Of the troops in a city, one in so many goes along.</summary>
    private const int ShareThatGoes = 5;

    /// <summary>So many set out for a landmark together, at most.</summary>
    private const int MostCompanions = 2;

    /// <summary>Of the silos they choose among so many.</summary>
    private const int NearSilos = 3;

    /// <summary>Missiles are for cities that can bear one.</summary>
    private const long LeastLevelOfTarget = 10;

    /// <summary>How far from a member's home an alliance looks for ground.</summary>
    private const int Sight = 7;

    private const string GoodTitles = "realm_buff_";
    private const string BadTitles = "realm_debuff_";

    /// <summary>A player has signed in: the world goes on for all who have slept.</summary>
    public static void Expect(StoreChange store)
    {
        List<long> awake = store.Plans.WhoPlans(Go);
        foreach (long leader in store.Documents.FindAllRanked(AllianceRank.GetLeaderRankSubtype(), PlayerTable.FirstServed).Except(awake))
            store.Plans.Add(store.Now + new Random((int)(store.Now + leader)).Next(Hour, LongestPause), leader, Go, "");
    }

    public static void Lead(GameWorld world, StoreChange store, Plan plan)
    {
        if (Neighbours.IsWorldAsleep(store))
            return;
        var random = new Random((int)plan.Id);
        store.Plans.Add(store.Now + random.Next(ShortestPause, LongestPause), plan.Player, Go, "");
        Action? step = world.Visit(store, plan.Player,
            leader => leader.HasAlliance() ? new Council(world, store, leader, random).Decide() : null);
        step?.Invoke();
    }

    /// <summary>Decides while the leader is visited; what comes of it is done afterwards.</summary>
    private sealed class Council(GameWorld world, StoreChange store, Player leader, Random random)
    {
        private readonly RealmMap map = world.OpenMap(store);
        private readonly long realm = leader.GetRealmUid();
        private readonly long alliance = leader.GetAllianceUid();

        public Action? Decide()
        {
            Location[] landmarks =
                [.. store.Places.OfKinds(realm, RealmSecurable.GetKinds(world.Design)).Select(one => map.FindLocation(one.Uid)!)];
            // The capital is theirs until others have won it, also when it can be fought for again.
            Location[] own = Array.FindAll(landmarks,
                one => one.GetLeadingAlliance()?.Alliance == alliance && Math.Max(one.ExpireTime, one.LockTime) > 0);
            return own.Select(one => one.IsMissileSilo() ? Launch(one) : Relieve(one) ?? Reward(one)).FirstOrDefault(one => one != null)
                ?? (random.Next(3) == 0 ? null : Fight(Array.FindAll(landmarks, one => SecureErrand.IsOpen(one, store.Now))))
                ?? Expand();
        }

        private Action? Launch(Location silo)
        {
            if (silo.Activates == 0 || silo.LastActivateTime > 0)
                return null;
            JsonData[] rivals = [.. RealmPeople.ReadAll(store, realm).Where(one => IsRival(one)
                && one.GetCoreLevel() >= LeastLevelOfTarget
                && one.GetHome()["shield_until_ts"].GetLong(warn: false) <= store.Now)];
            random.Shuffle(rivals);
            JsonData? target = rivals.Select(one => one.GetHome())
                .FirstOrDefault(one => !WouldHitOthers((int)one[WireWords.X], (int)one[WireWords.Y]));
            return target == null ? null
                : Call(new AllianceLaunch(), $"{WireWords.LocationUid}={silo.UniqueId}&x={target[WireWords.X]}&y={target[WireWords.Y]}");
        }

        /// <summary>
        /// Whether a missile would strike whom it must not: it also hits cities and troops around its target, of members and partners
        /// too, and spares only what its launcher owns.
        /// </summary>
        private bool WouldHitOthers(int x, int y)
        {
            return LaunchNukeTask.ListStruckTiles(x, y).Any(tile =>
                (map.At(realm, tile.x, tile.y) is { IsCity: true } city && IsSpared(city.Owner))
                || store.Marches.To(realm, tile.x, tile.y).Exists(one => one.Stage == MarchStage.Interacting && IsSpared(one.Player)));

            bool IsSpared(long player) => player != leader.UniqueId && store.Documents.Read(WireWords.Player, player)! is var document
                && (!IsRival(document) || (!Neighbours.IsNeighbour(player) && IsHelpless(player, document)));
        }

        /// <summary>Newcomers could not bear a missile, and whoever has been away for days could do nothing about it.</summary>
        private bool IsHelpless(long player, JsonData document) =>
            document.GetCoreLevel() < LeastLevelOfTarget || Neighbours.IsLongAway(store, player);

        /// <summary>The ruler takes titles that harm, and that former rulers have left behind, from whoever bears them.</summary>
        private Action? Relieve(Location capital)
        {
            JsonData? burdened = RealmPeople.ReadTitled(store, realm).FirstOrDefault(one =>
                one.GetTitle()?.StartsWith(BadTitles, StringComparison.Ordinal) == true
                && one["title"].Get("granted_by_alliance").GetLong(warn: false) != alliance);
            return burdened == null ? null
                : Decree(new AllianceRevokeTitle(), capital, (long)burdened[WireWords.Uid], burdened.GetTitle()!);
        }

        /// <summary>The ruler gives a title that is free to a member of their alliance.</summary>
        private Action? Reward(Location capital)
        {
            string?[] given = [.. RealmPeople.ReadTitled(store, realm).Select(one => one.GetTitle())];
            string? title = MoldManager.Get()!.GetMolds<TitleMold>()?.Select(one => one.subtype)
                .FirstOrDefault(one => one.StartsWith(GoodTitles, StringComparison.Ordinal) && !given.Contains(one));
            long ally = AllianceRegister.FindMembers(store, alliance)
                .Find(one => one.Id != leader.UniqueId && one.Document.GetTitle() == null).Id;
            return title == null || ally == 0 ? null : Decree(new AllianceGrantTitle(), capital, ally, title);
        }

        private Action Decree(AllianceTitleCommand command, Location capital, long target, string title) => Call(
            command,
            $"{WireWords.LocationUid}={capital.UniqueId}&{WireWords.TargetUid}={target}&{WireWords.TitleSubtype}={title}");

        /// <summary>Goes where others are about to win, or else to the capital or one of the nearest silos.</summary>
        private Action? Fight(Location[] open)
        {
            Location? goal = open.Where(one => one.GetLeadingAlliance() is { } first && first.Alliance != alliance)
                .MaxBy(one => one.GetLeadingAlliance()!.Points);
            if (goal == null || random.Next(2) == 0)
            {
                City home = leader.GetHome()!;
                Location[] silos = [.. open.Where(one => one.IsMissileSilo())
                    .OrderBy(one => Math.Pow(one.X - home.X, 2) + Math.Pow(one.Y - home.Y, 2)).Take(NearSilos)];
                Location? silo = silos.Length == 0 ? null : silos[random.Next(silos.Length)];
                goal = random.Next(2) == 0 ? open.FirstOrDefault(one => one.IsCapitalLandmark()) ?? silo : silo;
            }

            if (goal == null)
                return null;
            (int X, int Y)[] ground = [.. SecureErrand.ListGround(goal)];
            random.Shuffle(ground);
            (int X, int Y)[] enemies = Array.FindAll(ground, IsHeldByOthers);
            (int X, int Y)[] free = Array.FindAll(ground, tile => store.Marches.To(realm, tile.X, tile.Y).Count == 0);
            return enemies.Length > 0 && random.Next(2) == 0 ? March(MarchIntent.AttackMarch, enemies[..1])
                : March(MarchIntent.Secure, [.. free.Take(random.Next(1, MostCompanions + 1))]);
        }

        /// <summary>Takes a tile at the border, rather from others than from nobody.</summary>
        private Action? Expand()
        {
            JsonData[] members = [.. AllianceRegister.FindMembers(store, alliance).Select(one => one.Document)];
            JsonData home = members[random.Next(members.Length)].GetHome();
            (int x, int y) = ((int)home[WireWords.X], (int)home[WireWords.Y]);
            map.Reveal(realm, x, y);
            RealmCache seen = RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: false);
            (int X, int Y)[] border = [.. TileArea.Around(x, y, Sight).Select(tile => (tile.x, tile.y)).Where(IsWanted)];
            random.Shuffle(border);
            return March(MarchIntent.Contest, [.. border.OrderBy(tile => seen.GetTerritoryFromTile(tile.X, tile.Y)!.IsNeutral()).Take(1)]);

            bool IsWanted((int X, int Y) tile) => map.IsFree(realm, tile.X, tile.Y)
                && seen.GetTerritoryFromTile(tile.X, tile.Y)?.IsFriendlyTerritory(alliance) == false
                && seen.CanSupply(tile.X, tile.Y) && !seen.IsLocked(tile.X, tile.Y);
        }

        private bool IsHeldByOthers(
            (int X, int Y) tile) => store.Marches.To(realm, tile.X, tile.Y).Find(one => one.Stage == MarchStage.Interacting) is { } present
            && IsRival(store.Documents.Read(WireWords.Player, present.Player)!);

        /// <summary>Whom nothing forbids to attack, neither the alliance nor a pact of it.</summary>
        private bool IsRival(JsonData player) =>
            player.GetAlliance() != alliance && leader.NetworkAlliance?.HasNapAlliance(player.GetAlliance()) != true;

        /// <summary>Sends a member to each of the tiles.</summary>
        private Action? March(MarchIntent intent, (int X, int Y)[] tiles)
        {
            long[] members = [.. AllianceRegister.FindNeighbours(store, alliance)];
            random.Shuffle(members);
            return tiles.Length == 0 ? null : () =>
            {
                foreach (var (member, tile) in members.Zip(tiles))
                    NeighbourMarch.Send(world, store, member, tile, intent, home => home.GetTotalUnitPower() / ShareThatGoes);
            };
        }

        private Action Call(CommandHandler command, FormattableString parameters)
        {
            string given = parameters.ToString(CultureInfo.InvariantCulture);
            return () => store.Attempt(() => Neighbours.Act(world, store, leader.UniqueId, given, command.Handle));
        }
    }
}
