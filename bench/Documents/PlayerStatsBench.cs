using BenchmarkDotNet.Attributes;

namespace Solvane.ClientCore.Bench;

/// <summary>Sums one stat of a fully grown player. The budget is 50 microseconds, and no memory.</summary>
[MemoryDiagnoser]
public class PlayerStatsBench
{
    private const int Stats = 150;

    private readonly Player player = new("player", "player");
    private int asked;

    [GlobalSetup]
    public void Setup()
    {
        MoldManager molds = MoldManagerInit.Init();
        for (int i = 0; i < Stats; i++)
            molds.Add(new StatMold { subtype = $"stat_{i}", value = 1, modifier = 1 });
        MoldManager.Install(molds, null);
        for (int number = 0; number < 6; number++)
        {
            var city = new City("city", number == 0 ? City.HomeSubtype : City.OutpostSubtype);
            for (int i = 0; i < (number == 0 ? 45 : 1); i++)
            {
                StructureLevelMold level = new() { stats = Some(i, 5) };
                city.AddStructure(new Structure(new StructureMold { subtype = $"structure_{i}", levels = [level] }));
            }
            player.AddCity(city);
        }
        for (int i = 0; i < 200; i++)
        {
            ResearchLevelMold level = new() { stats = Some(i, 2) };
            player.research.Add(new Research(new ResearchMold { subtype = $"research_{i}", levels = [level] }));
        }
        for (int i = 0; i < 20; i++)
            player.BuffManager.AddBuff(Buff.CreateBuff($"stat_{i}", BuffSourceType.Item, 0, 0.5, 0, permanent: true), 1);
    }

    [Benchmark]
    public double Value() => player.GetStatValue(Names[asked++ % Stats]);

    private static readonly string[] Names = [.. Enumerable.Range(0, Stats).Select(one => $"stat_{one}")];

    private static StatMold[] Some(int first, int count) =>
        [.. Enumerable.Range(first, count).Select(one => new StatMold { subtype = Names[one % Stats], modifier = 0.1 })];
}
