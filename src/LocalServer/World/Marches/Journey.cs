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
    public static Journey Now(GameWorld world, StoreChange store, long player = 0, long realm = 0) =>
        At(world, store, store.Now, player, realm);

    /// <summary>The same for what has happened at an earlier second.</summary>
    public static Journey At(GameWorld world, StoreChange store, long time, long player = 0, long realm = 0) => new(
        world, store, new MarchEntry(player, 0, time, MarchStage.Returning, MarchIntent.Transfer, realm, 0, 0, 0, 0));

    /// <summary>The way of a march that leaves at this moment.</summary>
    public Journey GoOn(Player player, March march) => With(MarchEntry.Of(player, march));

    /// <summary>Another march at this moment.</summary>
    public Journey With(MarchEntry other) => new(world, store, other with { Time = entry.Time });

    public GameWorld World => world;

    public StoreChange Store => store;

    public MarchEntry Entry => entry;

    public RealmMap Map { get; } = world.OpenMap(store);

    public Destination Destination => field ??= new Destination(store, Map, entry);

    public AlliedTroops Allies => field ??= new AlliedTroops(this);

    /// <summary>All marches that are busy on these tiles.</summary>
    public Journey[] FindBusy(IEnumerable<(int X, int Y)> tiles) => [.. tiles.SelectMany(tile => FindOthers(tile, MarchStage.Interacting))];

    /// <summary>All marches that are on their way to the destination.</summary>
    public IEnumerable<Journey> FindComing() => FindOthers((entry.X, entry.Y), MarchStage.Marching);

    /// <summary>Everyone whose troops were in a battle: those who are told of it, and the allies beside them.</summary>
    public IEnumerable<Player> ListFighters(
        BattleResult result, params Player[] told) => result.Attacker.Troops.Concat(result.Defender.Troops)
        .Select(one => one.Fighters.Owner).Where(uid => uid > 0).Distinct()
        .Except(told.Select(one => one.UniqueId)).Select(Map.ReadPlayer).OfType<Player>()
        .Concat(told);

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

    public void Visit(long player, Action<Player> step) => world.VisitAt(store, player, entry.Time, step);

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
        if (player.GetHome() is { Teleporting: true } home && !RealmClosing.IsLeaving(player))
            MoveHome(player, home, held, outside);
        // An outpost that has fallen calls its gatherers back, and an enemy drives others away from their work.
        else if (player.cities.Count < cities || source == NotificationSource.Attacked)
            outside.Settle();
    }

    /// <param name="player">Who is visited.</param>
    /// <param name="home">What has fallen, or is to stand on a landmark.</param>
    /// <param name="held">The landmark on which it has stood until now.</param>
    /// <param name="outside">Who was outside before.</param>
    private void MoveHome(Player player, City home, string? held, MarchesOutside outside)
    {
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
        new CityMove(store, world, player).Arrive(item: null);
        outside.Settle();
        later.Add(RallyErrand.Disband(this, player, left));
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
            : (long)store.Events.Add(
                player.UniqueId, WireWords.AllianceNotification, Describe(toPlayer))["notification"]!["sent_ts"];

        JsonData Describe(Report told) => new() { ["id"] = id, ["notification"] = Write(told) };

        JsonData Write(Report told) => told.Write(NotificationType.Alliance, source, id, entry.Time);
    }

    /// <summary>Lets the chat of an alliance, which need not be the march's own, say what has happened.</summary>
    public void AnnounceTo(long alliance, JsonData news) => Afterwards(() =>
    {
        // The march's owner may be about to leave the alliance.
        if (AllianceRegister.ListMembers(store, alliance) is [var first, ..])
            Visit(first, member => ChatRooms.Announce(store, world.Design, member, news));
    });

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

    /// <summary>Lets the march stay where it has arrived, if its errand takes time; false when it does not.</summary>
    public bool TryStay()
    {
        (long seconds, int points) = Lead(GetStay);
        if (seconds < 1)
            return false;
        Lead((player, march) =>
        {
            Report report = Report.About(player, march).Add(StageStartTime, entry.Time).Add(StageCompleteTime, entry.Time + seconds);
            Tell(player, NotificationSource.Interacting, points > 0 ? report.Add(MaxContest, points) : report);
            if (entry.Intent == MarchIntent.Secure)
                SecureErrand.WarnHolders(this, player);
        });
        if (entry.Intent == MarchIntent.Gather)
            Raiders.NoticeGatherers(store, entry.Player, entry.Time);
        return true;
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

    /// <summary>The march is home, with all that is left of it. The city may have moved since it set out.</summary>
    public void ComeHome() => Lead((player, march) =>
    {
        if (player.GetCity(march.StartX, march.StartY) == null && player.GetHome() is { } home)
            (march.StartX, march.StartY) = (home.X, home.Y);
        Tell(player, NotificationSource.Return, Report.About(player, march));
    });

    /// <summary>How long the errand takes, and for how many points ground is fought for.</summary>
    private (long Seconds, int Points) GetStay(Player player, March march)
    {
        Map.Reveal(entry.Realm, entry.X, entry.Y);
        if (Destination.IsTaken() || Destination.HasNoEnemy())
            return (0, 0);
        return entry.Intent switch
        {
            MarchIntent.Contest => ContestErrand.GetStay(this, player, march),
            MarchIntent.Secure => (SecureErrand.GetStay(this, player), 0),
            _ => (march.GetInteractingTime(), 0),
        };
    }

    private IEnumerable<Journey> FindOthers((int X, int Y) tile, MarchStage stage) => store.Marches.To(entry.Realm, tile.X, tile.Y)
        .Where(one => one.Stage == stage).Select(With);
}
