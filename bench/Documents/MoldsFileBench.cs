using System.Text;
using System.Text.Json;
using BenchmarkDotNet.Attributes;

namespace Solvane.ClientCore.Bench;

/// <summary>Reads a molds file of some megabytes into templates, beside merely walking its JSON. The budget is 3 times that.</summary>
[MemoryDiagnoser]
public class MoldsFileBench
{
    private readonly MoldManager molds = MoldManagerInit.Init();
    private byte[] file = [];

    [GlobalSetup]
    public void Setup()
    {
        MoldManager source = MoldManagerInit.Init();
        source.Add(new StatMold { modifier = 1 });
        for (int i = 0; i < 300; i++)
            source.Add(new StatMold { subtype = $"stat_{i}", name = $"stat_{i}_name", modifier = 1, value = i });
        for (int i = 0; i < 200; i++)
            source.Add(Structure(source, i));
        file = Encoding.UTF8.GetBytes(MoldWriter.Write(source));
        Console.WriteLine($"The file has {file.Length:N0} bytes");
    }

    [Benchmark(Baseline = true)]
    public int Walk()
    {
        int tokens = 0;
        var reader = new Utf8JsonReader(file);
        while (reader.Read())
            tokens++;
        return tokens;
    }

    [Benchmark]
    public int Read()
    {
        molds.ParseMolds(file);
        return molds.Count<StructureMold>();
    }

    private static StructureMold Structure(MoldManager source, int number) => new()
    {
        subtype = $"structure_{number}",
        name = $"structure_{number}_name",
        ally_upgrade = true,
        target_production_queue = "barracks",
        levels = [.. Enumerable.Range(0, 30).Select(level => new StructureLevelMold
        {
            power = level * 100,
            upgrade_cost = level * 600,
            unit_capacity = level * 50,
            requirements = [new RequirementMold { subtype = "structure", target_subtype = "headquarters", quantity = 1, level = level }],
            costs =
            [
                new CostMold { subtype = "currency", target_subtype = "currency3", quantity = level * 1200 },
                new CostMold { subtype = "currency", target_subtype = "currency4", quantity = level * 1300 },
            ],
            stats = [Stat(source, $"stat_{level}", level * 0.05)],
        })],
    };

    private static StatMold Stat(MoldManager source, string subtype, double value)
    {
        var stat = source.CloneMold<StatMold>(subtype)!;
        stat.value = value;
        return stat;
    }
}
