using System.Globalization;
using Microsoft.Extensions.Time.Testing;
using Solvane.LocalServer;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// The server of a <see cref="LinklessGame"/>. It is asked line by line, so that it can be a part of the same program or one of its own.
/// </summary>
internal sealed class LinklessServer : IDisposable
{
    /// <summary>Whom the server takes for the signed-in player.</summary>
    private const long Uid = 1;

    private const int Neighbourhood = 150;

    private readonly TempFolder folder = new();
    private readonly FakeTimeProvider clock = new(DateTimeOffset.UnixEpoch);
    private readonly CommandTable commands = new([typeof(CommandHandler).Assembly]);
    private readonly bool hasSamplePlayer;
    private readonly Dictionary<string, Func<string[], JsonData?>> deeds;
    private GameWorld world = null!;
    private GameStore store = null!;
    private CallRunner runner = null!;
    private EventDelivery events = null!;
    private PushList pushes = new();
    private string? packet;
    private string? earlier;
    private long ordersToRefuse;
    private long nextEnd = long.MaxValue;
    private long nextMarch = long.MaxValue;

    /// <param name="now">The second in which the world begins.</param>
    /// <param name="hasSamplePlayer">The player begins with a grown city.</param>
    public LinklessServer(long now, bool hasSamplePlayer = false)
    {
        this.hasSamplePlayer = hasSamplePlayer;
        clock.SetUtcNow(DateTimeOffset.FromUnixTimeSeconds(now));
        Start();
        store.Change(change => change.Players.Enter("player", "test"));
        Link();
        deeds = new()
        {
            [LinkWords.Call] = Answer,
            ["refuse"] = words =>
            {
                ordersToRefuse = Number(words[0]);
                return null;
            },
            ["relink"] = words => Link(runner.FindLost(Uid, answered: (int)Number(words[0]))),
            ["restart"] = _ =>
            {
                store.Dispose();
                Start();
                return null;
            },
            ["load"] = _ => Change(change =>
            {
                change.LastCalls.Forget(Uid);
                return world.TakeSnapshot(change, Uid);
            }),
            ["repeat"] = _ => Link(),
            ["wake"] = _ => WakeWhenDue(),
            ["look"] = words => Change(change => PassTimeTo(change, Number(words[0]))),
            ["player"] = _ => Change(change => GameWorld.ReadPlayer(change, Uid, field => field == "conversations")),
            ["inbox"] = _ => Change(change =>
                JsonData.NewArray(change.Notifications.Read(WireWords.Player, Uid).Select(one => JsonData.Parse(one.Json)))),
            ["alliance"] = words => Change(change => ReadAlliance(change, Number(words[0]))),
            ["attack"] = words => Change(change => Attack(change, Number(words[0]))),
            ["tell"] = _ => Change(Tell),
            ["deed"] = _ => Change(change =>
            {
                Deed!(change, world);
                return null;
            }),
        };
    }

    /// <summary>What "deed" does.</summary>
    public Action<StoreChange, GameWorld>? Deed { get; set; }

    /// <summary>Does what a line says.</summary>
    /// <param name="line">The server's second, a deed, and what belongs to it.</param>
    /// <returns>The result, the events that the player's client gets ahead of it and behind it, and when the
    /// server is to be woken.</returns>
    public JsonData Answer(string line)
    {
        string[] words = line.Split(' ');
        clock.SetUtcNow(DateTimeOffset.FromUnixTimeSeconds(Number(words[0])));
        (pushes, packet, earlier) = (new PushList(), null, null);
        JsonData? result = deeds[words[1]](words[2..]);
        if (pushes.Players.Contains(Uid))
            events.Send();
        return new JsonData { ["earlier"] = earlier, ["result"] = result, ["events"] = packet, ["next"] = Math.Min(nextEnd, nextMarch) };
    }

    public void Dispose()
    {
        store.Dispose();
        folder.Dispose();
    }

    private static long Number(string text) => long.Parse(text, CultureInfo.InvariantCulture);

    private JsonData? Change(Func<StoreChange, JsonData?> work) => store.Change(work, out pushes);

    private void Start()
    {
        world = new GameWorld(new GameDesign(new ContentFiles(Repository.Content), hasSamplePlayer));
        store = new GameStore(folder.Path, clock, world.Unvisited.Enter);
        store.Change(change => world.FoundRealms(change, seed: 1));
        world.NextEndChanged += (player, time) => nextEnd = player == Uid ? time : nextEnd;
        world.NextStepChanged += time => nextMarch = time;
        runner = new CallRunner(store, world, commands, new ServerSwitches(), new LimitedLog(LogPlace.Framework, TimeProvider.System));
    }

    /// <summary>The client comes on a new link, on which nothing was sent yet.</summary>
    private JsonData? Link(LostAnswer? lost = null)
    {
        events = new EventDelivery(store, clock, sent =>
            packet = packet == null ? sent : throw new InvalidOperationException("The client would hear events in two packets."));
        events.Begin(Uid, lost);
        events.Send();
        return null;
    }

    /// <summary>Whether the client has had the answer, it tells on its next link.</summary>
    private JsonData? Answer(string[] words)
    {
        CallLine call = CallLine.Read(string.Join(' ', words))!;
        string? reply = Refuse(call);
        // Nobody else asks, so it never waits.
        if (reply == null)
            (reply, pushes) = runner.RunAsync(Uid, call, events, () => false).GetAwaiter().GetResult();
        events.Answer(() => (earlier, packet) = (packet, null), isLook: call.Path == CommandInterface.Player + WireWords.Load);
        return reply;
    }

    /// <summary>Refuses an order that would be done; null when it is not to be refused.</summary>
    private string? Refuse(CallLine call)
    {
        if (ordersToRefuse < 1 || call.Path == CommandInterface.Player + WireWords.Load
            || commands.Find(call.Path) is not PlayerCommand command)
            return null;
        ordersToRefuse--;
        var reply = ServerReply.Failure(Error.Sync, "Somebody was faster.");
        return (string?)Change(change =>
        {
            // What the player has heard of by then has happened.
            world.EndWhatIsEarlier(change, Uid, change.Now);
            return command.Tell(new CommandCall(Uid, call.Parameters, change, world), reply).ToJson(change.Now, call.RequestId);
        });
    }

    /// <summary>As the client of a member gets it, without the log.</summary>
    private static JsonData? ReadAlliance(StoreChange change, long uid)
    {
        JsonData? alliance = AllianceRegister.Describe(change, uid, isMember: true);
        alliance?.Remove("notifications");
        return alliance;
    }

    private JsonData? WakeWhenDue()
    {
        if (nextEnd <= store.Now)
        {
            return Change(change =>
            {
                nextEnd = long.MaxValue;
                world.EndWhatIsDue(change, Uid);
                return null;
            });
        }

        if (nextMarch > store.Now)
            return null;
        nextMarch = long.MaxValue;
        return Change(change =>
        {
            world.LeadWorld(change);
            return null;
        });
    }

    /// <summary>Up to the second that the client counts: what it orders in it is not late.</summary>
    private JsonData? PassTimeTo(StoreChange change, long time)
    {
        (nextEnd, nextMarch) = (long.MaxValue, long.MaxValue);
        world.VisitAsOrdered(change, Uid, time, _ => ServerReply.Success());
        world.BringGuestsHome(change);
        return null;
    }

    /// <summary>The nearest neighbour who is no ally comes with so many troops.</summary>
    private JsonData? Attack(StoreChange change, long strength)
    {
        (int x, int y, long realm, long alliance) = (0, 0, 0L, 0L);
        world.Visit(change, Uid, player =>
        {
            (x, y, realm, alliance) = (player.GetHome()!.X, player.GetHome()!.Y, player.GetRealmUid(), player.GetAllianceUid());
            return ServerReply.Success();
        });
        long[] allies = [.. AllianceRegister.FindMembers(change, alliance).Select(one => one.Id)];
        long neighbour = change.Places.In(realm, TileBox.Around(x, y, Neighbourhood))
            .Where(one => one.IsCity && Neighbours.IsNeighbour(one.Owner) && !allies.Contains(one.Owner))
            .MinBy(one => Math.Abs(one.X - x) + Math.Abs(one.Y - y))!.Owner;
        world.Visit(change, neighbour, one =>
        {
            March attack = March.Create(one.GetHome(), one, x, y, MarchIntent.AttackPlayerRaid);
            attack.AddUnits([Unit.Create("tier_1_light_infantry", neighbour, strength)!]);
            one.AddMarch(attack);
            return ServerReply.Success();
        });
        return null;
    }

    /// <summary>Writes an entry into the player's inbox.</summary>
    private JsonData? Tell(StoreChange change)
    {
        world.Visit(change, Uid, player =>
        {
            Inbox.Tell(
                player, NotificationType.Misc, NotificationSource.DroneReady, new Report(),
                (type, data) => change.Events.Add(Uid, type, data));
            return ServerReply.Success();
        });
        return null;
    }
}
