using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;

namespace Solvane.ServerLink.Bench;

/// <summary>
/// What one server does for many players at once, each with a grown city: the column "Op/s" tells how many commands it does in a second.
/// It is to be 1,000.
/// </summary>
[Config(typeof(PerSecond))]
public class CommandsBench
{
    private const int Players = 200;
    private const int AllianceSize = 25;
    private const int CommandsEach = 5;

    /// <summary>What players keep doing, and clients keep asking: most of it changes a little of the player.</summary>
    internal static readonly string[] Round =
    [
        "/structure/shelter_multi?structure_uid={0}&unit_subtypes%5B%5D=tier_1_light_infantry&unit_quantities%5B%5D=1",
        "/player/item?item_subtype=currency4_30k&quantity=1",
        "/event/acknowledge",
        "/realm/grid?realm_uid={1}&grid_x=3&grid_y=3",
        "/structure/unshelter_multi?structure_uid={0}&unit_subtypes%5B%5D=tier_1_light_infantry&unit_quantities%5B%5D=1",
    ];

    private readonly TempFolder folder = new();
    private readonly List<CityPeer> players = [];
    private GameServer server = null!;

    [GlobalSetup]
    public async Task Start()
    {
        server = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = folder.Path, ContentFolder = Repository.Content, HasSamplePlayer = true,
        });
        long alliance = 0;
        for (int i = 0; i < Players; i++)
        {
            CityPeer player = await CityPeer.EnterAsync(server, $"player {i}");
            players.Add(player);
            if (i % AllianceSize == 0)
                alliance = await player.FoundAllianceAsync($"Bench{i}", $"{100 + (i / AllianceSize)}");
            else
                await player.JoinAsync(alliance);
        }
    }

    [GlobalCleanup]
    public async Task Stop()
    {
        players.ForEach(one => one.Dispose());
        await server.DisposeAsync();
        folder.Dispose();
    }

    [Benchmark(OperationsPerInvoke = Players * CommandsEach)]
    public Task Commands() => Task.WhenAll(players.Select(one => Task.Run(() => one.DoAsync(Round))));

    private sealed class PerSecond : ManualConfig
    {
        public PerSecond()
        {
            AddColumn(StatisticColumn.OperationsPerSecond);
            // To collect all garbage of so many players before each round takes longer than the round.
            AddJob(Job.Default.WithGcForce(false).WithInvocationCount(1).WithUnrollFactor(1).WithWarmupCount(3).WithIterationCount(20));
        }
    }
}
