using System.Xml.Linq;

namespace Solvane.Languages;

/// <summary>The texts of each language, and those that every translation owes.</summary>
public static class TextFiles
{
    private const string Source = "en-US";

    /// <summary>Every English text, and the fixed texts of the templates, which stand in English there.</summary>
    public static IReadOnlyDictionary<string, string> Needed(string content)
    {
        SortedDictionary<string, string> needed = new(StringComparer.Ordinal);
        foreach ((string key, string text) in Read(content, Source))
            needed.Add(key, text);

        foreach (string path in Directory.EnumerateFiles(content, "*.xml", SearchOption.AllDirectories))
        {
            foreach (XElement element in XDocument.Load(path).Descendants())
            {
                if (element.Attribute("key")?.Value is { } name)
                    needed.TryAdd(LanguageContext.ConvertLanguageKey(name, LanguageUtils.GuiLanguagePrefix)!, element.Value.Trim());
            }
        }

        return needed;
    }

    /// <summary>The languages that have files of any kind, without the one that they are translated from.</summary>
    public static IReadOnlyList<string> Translations(string content) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, "languages"), "*.json")
            .Select(path => Path.GetFileNameWithoutExtension(path).Split('_')[^1])
            .Where(code => code != Source).Distinct().Order(StringComparer.Ordinal)];

    public static IReadOnlyDictionary<string, string> Read(string content, string language)
    {
        LanguageFile file = new();
        foreach (string prefix in new[] { "client_init_", "client_", "" })
        {
            string path = Path.Combine(content, "languages", prefix + language + ".json");
            if (File.Exists(path))
                file.ParseFast(File.ReadAllText(path), clearEntries: false);
        }

        return file.Entries;
    }
}
