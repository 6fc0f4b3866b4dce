using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Solvane.Game.Tests;

/// <summary>The language keys that the code names, each with one place that needs it.</summary>
internal static partial class LanguageKeysInUse
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Keys of key tables, of classes marked for it, and of look-ups by a literal key.</summary>
    public static IReadOnlyDictionary<string, string> Script()
    {
        var keys = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var type in new[] { typeof(LanguageContext), typeof(GameManager), typeof(EnumUtils) }.SelectMany(member => member.Assembly.GetTypes()))
        {
            if (type.ContainsGenericParameters)
                continue;
            var isMarked = type.IsDefined(typeof(LanguageKeysAttribute));
            foreach (var field in type.GetFields(Statics))
            {
                if (typeof(ITextKeys).IsAssignableFrom(field.FieldType))
                    Add(((ITextKeys)field.GetValue(null)!).LanguageKeys, type.Name);
                else if (isMarked)
                    Add(Texts(field.GetValue(null)).Where(text => LanguageUtils.ValidateLanguageEntry(text, false)), type.Name);
            }
        }

        foreach (var file in Directory.EnumerateFiles(Path.Combine(Repository.Root, "src"), "*.cs", SearchOption.AllDirectories))
        {
            var literals = ScriptLookup().Matches(File.ReadAllText(file)).SelectMany(match => Literal().Matches(match.Groups[1].Value));
            Add(literals.Select(match => match.Groups[1].Value), Path.GetFileName(file));
        }

        return keys;

        void Add(IEnumerable<string> found, string place)
        {
            foreach (var key in found)
                keys.TryAdd(key, place);
        }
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

    private static IEnumerable<string> Texts(object? value) => value switch
    {
        string text => [text],
        ITuple row => Enumerable.Range(0, row.Length).SelectMany(index => Texts(row[index])),
        IEnumerable rows => rows.Cast<object?>().SelectMany(Texts),
        _ => [],
    };

    [GeneratedRegex(@"\b(?:GetScriptLanguageEntry|GetText|ColourTagLanguage|Sentence|Notices\.\w+)\(([^()]*)")]
    private static partial Regex ScriptLookup();

    [GeneratedRegex("""["]([a-z0-9_]+)["]""")]
    private static partial Regex Literal();

    [GeneratedRegex("""GetGuiLanguageEntry\("([a-z0-9_]+)["]""")]
    private static partial Regex GuiLookup();

    [GeneratedRegex(@"""(~[a-z0-9_]*[a-z0-9])""")]
    private static partial Regex WholeKey();
}
