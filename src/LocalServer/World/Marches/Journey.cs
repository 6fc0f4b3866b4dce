using System.Diagnostics.CodeAnalysis;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// A march at the moment when a stage of it has ended. Whoever is concerned is visited and told, one after the other.
/// </summary>
internal sealed class Journey(GameWorld world, StoreChange store, MarchEntry entry)
{
    private readonly List<Action> later = [];

    /// <summary>Whose home has fallen here. The march's owner takes the landmark on which it stood.</summary>
    private LandmarkEventPlayerData? driven;

    /// <summary>Something between players that happens now, without a march of its own yet.</summary>
    public static Journey Now(CommandCall call, long player = 0, long realm = 0) => Now(call.World, call.Store, player, realm);

    /// <summary>A march that goes on now.</summary>
    public static Journey Now(CommandCall call, MarchEntry march) => new(call.World, call.Store, march with { Time = call.Store.Now });

    /// <inheritdoc cref="Now(CommandCall, long, long)"/>
    public static Journey Now(GameWorld world, StoreChange store, long player = 0, long realm = 0) => new(
        world, store, new MarchEntry(player, 0, store.Now, MarchStage.Returning, MarchIntent.Transfer, realm, 0, 0, 0, 0));

    /// <summary>The way of a march that leaves at this moment.</summary>
    public Journey GoOn(Player player, March march) => new(world, store, MarchEntry.Of(player, march) with { Time = entry.Time });

    public MarchEntry Entry => entry;

    public RealmMap Map { get; } = world.OpenMap(store);

    public AlliedTroops Allies => field ??= new AlliedTroops(this);

    /// <inheritdoc cref="GameWorld.IsCeasefire"/>
    public bool IsCeasefire => world.IsCeasefire(entry.Time);

    public bool IsFree() => Map.At(entry.Realm, entry.X, entry.Y) == null;

    /// <summary>The location at the destination; somebody must be visited.</summary>
    public Location? FindLocation() => Map.LocationAt(entry.Realm, entry.X, entry.Y);

    /// <summary>What everyone may know of an alliance; null when it does not exist any more.</summary>
    public JsonData? FindAlliance(long alliance) => AllianceRegister.DescribeToAll(store, alliance);

    /// <summary>Another player's city at the destination.</summary>
    public Place? FindOtherCity() =>
        Map.At(entry.Realm, entry.X, entry.Y) is { IsCity: true } place && place.Owner != entry.Player ? place : null;

    /// <summary>
    /// Whether the city, which stands at the destination, has come there since the march set out for another one. A landmark is
    /// fought for whoever lives on it.
    /// </summary>
    /// <param name="city">Null for an outpost that was taken down in this moment.</param>
    public bool IsStranger([NotNullWhen(false)] City? city) =>
        city == null || (entry.City is { } goal && goal != city.GetUniqueId() && city.Capturable == null);

    /// <summary>All marches that are busy on these tiles.</summary>
    public Journey[] FindBusy(IEnumerable<(int X, int Y)> tiles) => [.. tiles.SelectMany(tile => FindOthers(tile, MarchStage.Interacting))];

    /// <summary>All marches that are on their way to the destination.</summary>
    public IEnumerable<Journey> FindComing() => FindOthers((entry.X, entry.Y), MarchStage.Marching);

    /// <summary>A number for something new in the world.</summary>
    public long NextId() => GameWorld.NextId(store);

    /// <summary>Another player's march that works at the destination.</summary>
    public MarchEntry? FindOtherMarch() => store.Marches.FindOther(entry.Player, entry.Realm, entry.X, entry.Y);

    /// <summary>The one that a rally fights here; null where others defend the place. Somebody must be visited.</summary>
    /// <param name="place">What the rally was called against; null for a player's city or troops.</param>
    public MarchEntry? FindRalliedMarch(string? place) => IsDefended(place) ? null : FindOtherMarch();

    /// <summary>Whether a rally would find nobody to fight here. Somebody must be visited.</summary>
    /// <inheritdoc cref="FindRalliedMarch" path="/param"/>
    public bool IsDeserted(string? place) => !IsDefended(place) && FindOtherMarch() == null;

    /// <summary>Everyone whose troops were in a battle: those who are told of it, and the allies beside them.</summary>
    public IEnumerable<Player> ListFighters(
        BattleResult result, params Player[] told) => result.Attacker.Troops.Concat(result.Defender.Troops)
        .Select(one => one.Fighters.Owner).Where(uid => uid > 0).Distinct()
        .Except(told.Select(one => one.UniqueId)).Select(Map.ReadPlayer).OfType<Player>()
        .Concat(told);

    /// <summary>For a home that is destroyed, and its player, who is visited.</summary>
    public CityMove Move(Player player) => new(store, world, player);

    /// <summary>Does something with the march in its owner's game.</summary>
    public void Lead(Action<Player, March> step) => Visit(entry.Player, player => step(
        player, player.GetMarch(entry.Id) ?? throw new InvalidOperationException($"Player {entry.Player} has no march {entry.Id}.")));

    /// <summary>The same, to learn something there.</summary>
    public T Lead<T>(Func<Player, March, T> step)
    {
        T learned = default!;
        Lead((player, march) => { learned = step(player, march); });
        return learned;
    }

    public void Visit(long player, Action<Player> step) => world.VisitAt(store, player, entry.Time, one =>
    {
        step(one);
        return ServerReply.Success();
    });

    /// <summary>The same, to learn something there.</summary>
    public T Visit<T>(long player, Func<Player, T> step)
    {
        T learned = default!;
        Visit(player, one => { learned = step(one); });
        return learned;
    }

    /// <summary>Visits a player's allies whom clients play.</summary>
    public void VisitAllies(long player, Action<Player> step)
    {
        if (AllianceRegister.FindOwn(store, player) is not (> 0 and var alliance))
            return;
        foreach (long ally in AllianceRegister.FindListeners(store, alliance).Where(one => one != player))
            Visit(ally, step);
    }

    /// <summary>
    /// Tells a player who is visited, and does to them what their client will do. A home that has fallen, or is to stand on a landmark that
    /// the player has taken, is at its new place at once.
    /// </summary>
    public void Tell(Player player, NotificationSource source, Report report) => Tell(player, NotificationType.March, source, report);

    /// <inheritdoc cref="Tell(Player, NotificationSource, Report)"/>
    public void Tell(Player player, NotificationType type, NotificationSource source, Report report)
    {
        string? held = player.GetHome()?.Capturable;
        int cities = player.cities.Count;
        var outside = new MarchesOutside(this, player, later);
        Inbox.Tell(store, player, type, source, report);
        NeighbourAnswers.Hear(store, world.Design, player, source, entry.Player);
        if (player.GetHome() is not { Teleporting: true } home || RealmClosing.IsLeaving(player))
        {
            // An outpost that has fallen calls its gatherers back, and an enemy drives others away from their work.
            if (player.cities.Count < cities || source == NotificationSource.Attacked)
                outside.Settle();
            return;
        }

        if (home.TeleportCapturable is { } won)
        {
            var news = new LandmarkNews(store, world.Design, player);
            if (held != null)
                news.TellGivenUp(held);
            news.TellTaken(won, driven);
        }
        else if (held != null)
        {
            driven = LandmarkNews.Introduce(player);
        }

        (int, int) left = (home.X, home.Y);
        Move(player).Arrive(item: null);
        outside.Settle();
        later.Add(RallyErrand.Disband(world, store, entry.Time, player, left));
    }

    /// <summary>Tells a player's client alone; the player must be changed beside it.</summary>
    /// <returns>The data as the client gets it.</returns>
    public JsonData Push(Player player, string type, JsonData data) => store.Events.Add(player.UniqueId, type, data);

    /// <summary>The same with troops.</summary>
    public NetworkEventData PushUnits(Player player, string type, IEnumerable<Unit> units)
    {
        var quantities = new JsonData();
        foreach (IGrouping<string, Unit> kind in units.GroupBy(one => one.subtype))
            quantities[kind.Key] = kind.Sum(one => one.Quantity);
        return new NetworkEventData(MoldManager.Get()!,
            new JsonData { ["data"] = Push(player, type, new JsonData { ["units"] = quantities }) });
    }

    /// <summary>Counts something toward events that the player's client doesn't count by itself.</summary>
    public void Score(Player player, ChallengePoint source, long points, RaceMold? race = null, string? multiplier = null)
    {
        player.AddChallengePoints(source, points, race, realmWarMultiplierConfig: multiplier);
        Push(player, WireWords.PlayerChallengeContrib, new JsonData
        {
            ["source"] = (int)source, ["points"] = points, ["target_race"] = race?.subtype, ["realm_war_multiplier"] = multiplier,
        });
    }

    /// <summary>Tells all members of a player's alliance, the player included.</summary>
    /// <param name="player">Whose alliance it is.</param>
    /// <param name="source">What has happened.</param>
    /// <param name="report">What is told.</param>
    /// <param name="toPlayer">What the player is told instead.</param>
    /// <param name="others">Who is told as well: troops go on with a rally although they or its leader have left the alliance.</param>
    /// <returns>The time that the news bears for the player.</returns>
    public long TellAlliance(
        Player player, NotificationSource source, Report report, Report? toPlayer = null, IEnumerable<long>? others = null)
    {
        long id = GameWorld.NextId(store);
        AllianceNews.Push(store, player, WireWords.AllianceNotification, Describe(report), toPlayer == null ? 0 : player.UniqueId, others);
        AllianceNews.Keep(store, player.GetAllianceUid(), Write(report));
        return toPlayer == null
            ? entry.Time
            : (long)Push(player, WireWords.AllianceNotification, Describe(toPlayer))["notification"]!["sent_ts"];

        JsonData Describe(Report told) => new() { ["id"] = id, ["notification"] = Write(told) };

        JsonData Write(Report told) => told.Write(NotificationType.Alliance, source, id, entry.Time);
    }

    /// <summary>Gives each ally of a player who is visited a cache, because the player has won a place.</summary>
    public void Share(Player player, Location won)
    {
        if (MoldManager.Get()?.FindMold<LocationMold>(won.subtype)?.cache is not { } found)
            return;
        var cache = (Cache)found;
        cache.Quantity = Math.Max(1, cache.Quantity);
        Spoils.Share(world, store, entry.Time, player, [cache], (ally, step) => later.Add(() => Visit(ally, step)));
        Spoils.Inspire(store, player);
    }

    /// <summary>Does something to others once the march's owner has been left.</summary>
    public void Afterwards(Action visit) => later.Add(visit);

    /// <summary>Visits those who were to be visited once the march's owner has been left.</summary>
    public void VisitOthers()
    {
        // One may lead to another.
        for (int i = 0; i < later.Count; i++)
            later[i]();
        later.Clear();
    }

    /// <summary>Somebody marches against a player's city, whose neighbours may stand by them.</summary>
    public void CallForHelp(Place city) => NeighbourSupport.Defend(this, store, city);

    /// <summary>Lets an alliance read in its chat what one of them does.</summary>
    public void Announce(Player member, JsonData news) => ChatRooms.Announce(store, world.Design, member, news);

    /// <summary>The same to another alliance, once the march's owner has been left.</summary>
    public void AnnounceTo(long alliance, JsonData news)
    {
        if (AllianceRegister.ListMembers(store, alliance) is [var first, ..])
            later.Add(() => Visit(first, member => Announce(member, news)));
    }

    /// <summary>Lets the whole realm read something about a player who is visited.</summary>
    public void AnnounceToRealm(Player player, JsonData news) =>
        ChatRooms.Announce(store, world.Design, ChatRooms.OfRealm(entry.Realm), player, news);

    /// <summary>The players in the realm whose documents are as wanted.</summary>
    public IEnumerable<long> FindPeople(Predicate<JsonData> isWanted) =>
        RealmPeople.ReadAll(store, entry.Realm).Where(one => isWanted(one)).Select(one => (long)one[WireWords.Uid]);

    /// <summary>Lets the march stay where it has arrived, if its errand takes time; false when it does not.</summary>
    public bool TryStay()
    {
        (long seconds, int points) = Lead((player, march) =>
        {
            Map.Reveal(entry.Realm, entry.X, entry.Y);
            return IsTaken() || HasNoEnemy() ? (0, 0)
                : entry.Intent == MarchIntent.Contest ? ContestErrand.GetStay(this, player, march)
                : (entry.Intent == MarchIntent.Secure ? SecureErrand.GetStay(this, player) : march.GetInteractingTime(), 0);
        });
        if (seconds > 0)
        {
            Lead((player, march) =>
            {
                Report report = Report.About(player, march).Add(StageStartTime, entry.Time).Add(StageCompleteTime, entry.Time + seconds);
                Tell(player, NotificationSource.Interacting, points > 0 ? report.Add(MaxContest, points) : report);
            });
            if (entry.Intent == MarchIntent.Gather)
                Raiders.NoticeGatherers(store, entry.Player, entry.Time);
        }

        return seconds > 0;
    }

    /// <summary>
    /// Sends the march home because there is nothing to do for it, while its owner is visited. All who march with it read why.
    /// </summary>
    public void Fail(Player player, March march, Error reason)
    {
        foreach (UnitGroup ally in march.unitGroups.Where(one => one.Owner != player.UniqueId))
        {
            Report report = Report.From(player, march).AddUnits(UnitPrefix, ally.units).Add(ErrorCode, (int)reason);
            later.Add(() => Visit(ally.Owner, member => Tell(member, NotificationSource.InteractFailed, report)));
        }

        Radar.GiveAllClear(this, player, march);
        Tell(player, NotificationSource.InteractFailed, Report.About(player, march).Add(ErrorCode, (int)reason));
    }

    /// <inheritdoc cref="Fail(Player, March, Error)"/>
    public void Fail(Error reason) => Lead((player, march) => Fail(player, march, reason));

    /// <summary>The march is home, with all that is left of it.</summary>
    public void ComeHome() => Lead((player, march) => Tell(player, NotificationSource.Return, Report.About(player, march)));

    /// <summary>
    /// Sends those home who were with another player until one of the two moved, left the alliance or called an end to it.
    /// </summary>
    public void BringGuestsHome()
    {
        // The time that passes for their hosts may end the stay of others.
        HashSet<Guest> sent = [];
        while (world.GivenUp.All.FirstOrDefault(one => !sent.Contains(one)) is { } one)
        {
            sent.Add(one);
            if (one.Hero > 0)
                Captivity.Follow(this, one);
            else
                Garrison.SendHome(this, one);
        }

        world.GivenUp.Clear(store);
    }

    private IEnumerable<Journey> FindOthers((int X, int Y) tile, MarchStage stage) => store.Marches.To(entry.Realm, tile.X, tile.Y)
        .Where(one => one.Stage == stage).Select(one => new Journey(world, store, one with { Time = entry.Time }));

    /// <summary>
    /// Whether a rally meets others here than busy troops. One that was called against these leaves a camp around them alone.
    /// </summary>
    private bool IsDefended(string? place) => FindOtherCity() != null || (place != null && FindLocation()?.HasUnits() == true);

    /// <summary>Whether there is nobody to fight: all have left, or are behind a shield. The map must have been revealed.</summary>
    private bool HasNoEnemy() => SharedMarchUtils.IsCombatIntent(entry.Intent)
        && (FindOtherCity() == null
            ? FindLocation() == null && FindOtherMarch() == null
            : RealmCache.Get(entry.Realm)!.GetGridDataFromTile(entry.X, entry.Y)?.GetCityAt(entry.X, entry.Y)?.HasShield() == true);

    /// <summary>Whether somebody works here already.</summary>
    private bool IsTaken() => entry.Intent is MarchIntent.Gather or MarchIntent.Secure or MarchIntent.Contest
        && store.Marches.To(entry.Realm, entry.X, entry.Y).Exists(one => one.Stage == MarchStage.Interacting);
}
