using System.Text.RegularExpressions;

namespace Solvane.CheckContent;

/// <summary>The texts that the code asks for by their keys.</summary>
public static partial class AskedTexts
{
    private const string Source = "en-US";

    /// <summary>Those that no file holds, each with one place that needs it.</summary>
    /// <param name="content">The code stands beside it.</param>
    public static IReadOnlyList<string> Faults(string content)
    {
        IReadOnlyDictionary<string, string> texts = TextFiles.Read(content, Source);
        return [.. Find(Path.Combine(content, "..", "src")).Where(asked => !texts.ContainsKey(asked.Key))
            .Select(asked => $"{asked.Key} is missing in {Source}: {asked.Value} asks for it")];
    }

    /// <summary>Keys of key tables, of classes marked for it, and those that stand in the code themselves.</summary>
    private static SortedDictionary<string, string> Find(string code)
    {
        SortedDictionary<string, string> asked = new(StringComparer.Ordinal);
        foreach ((string key, string place) in ReadTexts.Tables())
            asked.Add("~script_" + key, place);
        foreach (string path in Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories))
        {
            string text = File.ReadAllText(path);
            IEnumerable<string> keys =
            [
                .. ScriptLookup().Matches(text).SelectMany(match => Literal().Matches(match.Groups[1].Value))
                    .Select(match => "~script_" + match.Groups[1].Value),
                .. GuiLookup().Matches(text).Select(match => "~gui_" + match.Groups[1].Value),
                .. WholeKey().Matches(text).Select(match => match.Groups[1].Value),
            ];
            foreach (string key in keys)
                asked.TryAdd(key, Path.GetFileName(path));
        }

        return asked;
    }

    [GeneratedRegex(@"\b(?:GetScriptLanguageEntry|GetText|ColourTagLanguage|Sentence|Notices\.\w+)\(([^()]*)")]
    private static partial Regex ScriptLookup();

    [GeneratedRegex("""["]([a-z0-9_]+)["]""")]
    private static partial Regex Literal();

    [GeneratedRegex("""GetGuiLanguageEntry\(\s*"([a-z0-9_]+)["]""")]
    private static partial Regex GuiLookup();

    [GeneratedRegex(@"""(~[a-z0-9_]*[a-z0-9])""")]
    private static partial Regex WholeKey();
}
