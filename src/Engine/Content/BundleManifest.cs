using System.Text.Json;
using System.Text.Json.Serialization;

namespace Solvane.Engine;

/// <summary>Tells of each bundle its hash and the bundles that it needs.</summary>
public sealed partial class BundleManifest
{
    private readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<string> Names => entries.Keys;

    public void Add(string bundle, string hash, params string[] dependencies) => entries[bundle] = new Entry(hash, dependencies);

    /// <summary>Empty for an unknown bundle.</summary>
    public string HashOf(string bundle) => entries.TryGetValue(bundle, out var entry) ? entry.Hash : "";

    /// <summary>All bundles that this one needs, also those that they need in turn.</summary>
    public IReadOnlyList<string> DependenciesOf(string bundle)
    {
        var found = new List<string>();
        Collect(bundle, found);
        found.Remove(bundle);
        return found;
    }

    /// <summary>The manifest as a file of a bundle.</summary>
    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(entries, Format.Default.Entries);

    /// <summary>Null, and a line in the log, when the data is no manifest.</summary>
    internal static BundleManifest? Read(byte[] data)
    {
        try
        {
            var manifest = new BundleManifest();
            foreach (var (name, entry) in JsonSerializer.Deserialize(data, Format.Default.Entries) ?? [])
                manifest.Add(name, entry?.Hash ?? "", [.. (entry?.Dependencies ?? []).OfType<string>()]);
            return manifest;
        }
        catch (JsonException e)
        {
            ProgramLog.Error($"A bundle manifest cannot be read: {e.Message}");
            return null;
        }
    }

    private void Collect(string bundle, List<string> into)
    {
        if (into.Contains(bundle))
            return;
        into.Add(bundle);
        if (!entries.TryGetValue(bundle, out var entry))
            return;
        foreach (var dependency in entry.Dependencies)
            Collect(dependency, into);
    }

    private sealed record Entry(string Hash, string[] Dependencies);

    /// <summary>Known to the compiler. To find it out while the game starts takes longer than reading a manifest.</summary>
    [JsonSerializable(typeof(Dictionary<string, Entry>), TypeInfoPropertyName = "Entries")]
    private sealed partial class Format : JsonSerializerContext;
}
