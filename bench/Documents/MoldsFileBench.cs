using System.Text.Json;
using BenchmarkDotNet.Attributes;

namespace Solvane.Documents.Bench;

/// <summary>
/// Reads the game's design data into templates, beside merely walking their JSON. The budget is 3 times that. A game reads them once, so
/// none pays here for clearing away what the ones before it had read.
/// </summary>
[MemoryDiagnoser]
[InvocationCount(3, 1)]
[WarmupCount(50)]
[IterationCount(100)]
public class MoldsFileBench
{
    private readonly MoldManager molds = MoldManagerInit.Init();
    private byte[] file = [];

    [GlobalSetup]
    public void Setup()
    {
        string folder = Path.Combine(Repository.Content, "data");
        molds.SetSchema(SchemaParser.Parse(File.ReadAllText(Path.Combine(folder, "schema.json"))), 1);
        file = File.ReadAllBytes(Path.Combine(folder, "molds.json"));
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
}
