using System.Xml.Linq;

namespace Solvane.CheckContent;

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
        foreach ((string key, string text) in OfWindows(content))
            needed.TryAdd(key, text);
        return needed;
    }

    /// <summary>The fixed texts of the templates.</summary>
    public static IEnumerable<(string Key, string Text)> OfWindows(string content) =>
        from path in Directory.EnumerateFiles(content, "*.xml", SearchOption.AllDirectories)
        from element in XDocument.Load(path).Descendants()
        where element.Attribute("key") != null
        select (LanguageContext.ConvertLanguageKey(element.Attribute("key")!.Value, LanguageUtils.GuiLanguagePrefix)!,
            element.Value.Trim());

    /// <summary>The languages that have files of any kind, without the one that they are translated from.</summary>
    public static IReadOnlyList<string> Translations(string content) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, "languages"), "*.json")
            .Select(path => Path.GetFileNameWithoutExtension(path).Split('_')[^1])
            .Where(code => code != Source).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>
    /// What the translations lack and what they hold for nothing: one line for each text, which names all languages. They have one text for
    /// a key, so English has no second one either.
    /// </summary>
    public static IReadOnlyList<string> Faults(string content)
    {
        IReadOnlyDictionary<string, string> needed = Needed(content);
        Dictionary<string, IReadOnlyDictionary<string, string>> translations =
            Translations(content).ToDictionary(language => language, language => Read(content, language));
        return
        [
            .. Tell(needed.Keys, key => translations.Keys.Where(one => !translations[one].ContainsKey(key)),
                (key, languages) => $"{key} is missing in {languages}: \"{needed[key]}\""),
            .. Tell(translations.Values.SelectMany(texts => texts.Keys).Distinct().Where(key => !needed.ContainsKey(key)),
                key => translations.Keys.Where(one => translations[one].ContainsKey(key)),
                (key, languages) => $"{key} is not English, but in {languages}: remove it, or name it in English first"),
            .. OfWindows(content).Where(one => ReadLines(needed[one.Key]) != ReadLines(one.Text)).Distinct()
                .Select(one => $"{one.Key} has two texts in English: \"{needed[one.Key]}\" and \"{one.Text}\""),
        ];
    }

    /// <summary>The keys of fixed texts. Templates hold the English ones themselves, so a key exists when a translation has it.</summary>
    public static IReadOnlySet<string> WindowKeys(string content)
    {
        string prefix = LanguageUtils.LanguageStringIdentifier + LanguageUtils.GuiLanguagePrefix;
        return Translations(content).SelectMany(language => Read(content, language).Keys)
            .Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).Select(key => key[prefix.Length..]).ToHashSet();
    }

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

    /// <summary>Templates write the end of a line as it stands in the files.</summary>
    private static string ReadLines(string text) => text.Replace("\\n", "\n");

    private static IEnumerable<string> Tell(
        IEnumerable<string> keys, Func<string, IEnumerable<string>> languagesOf, Func<string, string, string> tell) =>
        from key in keys
        let languages = string.Join(", ", languagesOf(key))
        where languages != ""
        select tell(key, languages);
}
