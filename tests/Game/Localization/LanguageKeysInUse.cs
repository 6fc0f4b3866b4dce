using System.Text.RegularExpressions;
using Solvane.CheckContent;

namespace Solvane.Game.Tests;

/// <summary>The language keys that the code names, each with one place that needs it.</summary>
internal static partial class LanguageKeysInUse
{
    /// <summary>Keys of key tables, of classes marked for it, and of look-ups by a literal key.</summary>
    public static IReadOnlyDictionary<string, string> Script()
    {
        var keys = new SortedDictionary<string, string>(ReadTexts.Tables().ToDictionary(), StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Repository.Root, "src"), "*.cs", SearchOption.AllDirectories))
        {
            foreach (var literal in ScriptLookup().Matches(File.ReadAllText(file)).SelectMany(match => Literal().Matches(match.Groups[1].Value)))
                keys.TryAdd(literal.Groups[1].Value, Path.GetFileName(file));
        }

        return keys;
    }

    /// <summary>Keys that stand in the code whole, as the language files hold them.</summary>
    public static IReadOnlyDictionary<string, string> Whole()
    {
        var keys = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Repository.Root, "src"), "*.cs", SearchOption.AllDirectories))
        {
            var code = File.ReadAllText(file);
            foreach (Match match in WholeKey().Matches(code))
                keys.TryAdd(match.Groups[1].Value, Path.GetFileName(file));
            foreach (Match match in GuiLookup().Matches(code))
                keys.TryAdd("~gui_" + match.Groups[1].Value, Path.GetFileName(file));
        }

        return keys;
    }

    [GeneratedRegex(@"\b(?:GetScriptLanguageEntry|GetText|ColourTagLanguage|Sentence|Notices\.\w+)\(([^()]*)")]
    private static partial Regex ScriptLookup();

    [GeneratedRegex("""["]([a-z0-9_]+)["]""")]
    private static partial Regex Literal();

    [GeneratedRegex("""GetGuiLanguageEntry\("([a-z0-9_]+)["]""")]
    private static partial Regex GuiLookup();

    [GeneratedRegex(@"""(~[a-z0-9_]*[a-z0-9])""")]
    private static partial Regex WholeKey();
}
