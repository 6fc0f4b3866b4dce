using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// Something that happens to players at one moment, be it a march that arrives or an order that concerns others too. Whoever is concerned
/// is visited and told, one after the other.
/// </summary>
internal class Happening(GameWorld world, StoreChange store, long time)
{
    private readonly List<Action> later = [];

    /// <summary>Whose home has fallen here. The march's owner takes the landmark on which it stood.</summary>
    private LandmarkEventPlayerData? driven;

    public GameWorld World => world;

    public StoreChange Store => store;

    public long Time => time;

    public RealmMap Map { get; } = world.OpenMap(store);

    /// <summary>Whose doing it is, as neighbours see it; 0 for nobody's.</summary>
    protected virtual long Doer => 0;

    public static Happening Now(CommandCall call) => Now(call.World, call.Store);

    public static Happening Now(GameWorld world, StoreChange store) => new(world, store, store.Now);

    /// <summary>The way of a march that leaves or turns around at this moment.</summary>
    public Journey GoOn(Player player, March march) => With(MarchEntry.Of(player, march));

    /// <summary>A march at this moment.</summary>
    public Journey With(MarchEntry march) => new(world, store, march with { Time = time });

    public void Visit(long player, Action<Player> step) => world.VisitAt(store, player, time, step);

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
        NeighbourAnswers.Hear(store, world.Design, player, source, Doer);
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
            ? time
            : (long)store.Events.Add(
                player.UniqueId, WireWords.AllianceNotification, Describe(toPlayer))["notification"]!["sent_ts"];

        JsonData Describe(Report told) => new() { ["id"] = id, ["notification"] = Write(told) };

        JsonData Write(Report told) => told.Write(NotificationType.Alliance, source, id, time);
    }

    /// <summary>Lets the chat of an alliance say what has happened.</summary>
    public void AnnounceTo(long alliance, JsonData news) => Afterwards(() =>
    {
        // Whoever is visited may be about to leave it.
        if (AllianceRegister.ListMembers(store, alliance) is [var first, ..])
            Visit(first, member => ChatRooms.Announce(store, world.Design, member, news));
    });

    /// <summary>Does something to others once whoever is visited has been left.</summary>
    public void Afterwards(Action visit) => later.Add(visit);

    /// <summary>Does what had to wait until whoever is visited has been left.</summary>
    public void VisitOthers()
    {
        // One may lead to another.
        for (int i = 0; i < later.Count; i++)
            later[i]();
        later.Clear();
    }
}
