/*
 * Base for tests that need a running server with the whole content and a clock in their own hands.
 * InitializeAsync starts the server on a temporary folder, and RestartAsync closes it and starts
 * another on the same folder and clock, so the world goes on. Visit and OnMap reach into that
 * world through Server.Change.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>A server with the game's own content, whose time passes when a test says so.</summary>
public abstract class ServedWorld : IAsyncLifetime
{
    protected const string Infantry = "tier_1_light_infantry";

    private readonly TempFolder folder = new();

    protected SleepyClock Clock { get; } = new(new DateTimeOffset(2030, 1, 1, 12, 0, 30, TimeSpan.Zero));

    /// <summary>
    /// Null until InitializeAsync has run, and another object after each restart, so a test must
    /// not hold on to it.
    /// </summary>
    protected GameServer Server { get; private set; } = null!;

    /// <summary>Counts from the next start on.</summary>
    protected ServerType Type { get; set; } = ServerType.Dev;

    protected string DataFolder => folder.Path;

    /// <summary>
    /// RestartAsync comes through here too, so what an override adds is done again at every
    /// restart.
    /// </summary>
    public virtual Task InitializeAsync() => InitializeServerAsync();

    protected async Task InitializeServerAsync() => Server = await GameServer.StartAsync(
        new ServerOptions { DataFolder = DataFolder, ContentFolder = Repository.Content, Clock = Clock, Type = Type });

    public virtual async Task DisposeAsync()
    {
        // The server goes first, since it still uses files in the folder.
        await Server.DisposeAsync();
        folder.Dispose();
    }

    protected async Task RestartAsync()
    {
        await Server.DisposeAsync();
        await InitializeAsync();
    }

    /// <summary>Gives the player a bonus that lasts a day, or so many seconds.</summary>
    protected static void Learn(Player player, string stat, long value = 0, double modifier = 0, int seconds = 86_400) =>
        player.BuffManager.AddBuff(Buff.CreateBuff(stat, BuffSourceType.Item, value, modifier, seconds, permanent: false), 1);

    protected static void Build(Player player, string subtype)
    {
        var structure = (Structure)MoldManager.Get()!.CloneMold<StructureMold>(subtype)!;
        // The number follows the count of structures: with 12 there it is 900012, and the next one
        // gets 900013 because the count has grown.
        structure.uniqueId.SetUniqueId(900_000 + player.GetHome()!.structures.Count);
        structure.Level = 1;
        player.GetHome()!.AddStructure(structure);
    }

    protected void Visit(long player, Action<Player> action) => Server.Change(store => Server.World.Visit(store, player, action));

    protected void OnMap(Action<RealmMap> action, long player = 1) => OnMap((map, _) => action(map), player);

    /// <summary>
    /// The map is opened within the visit, so player and map belong to the same change.
    /// </summary>
    protected void OnMap(Action<RealmMap, Player> action, long player = 1) =>
        Server.Change(store => Server.World.Visit(store, player, one => action(Server.World.OpenMap(store), one)));
}
