using System.Collections;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Solvane.Game.Hud;

namespace Solvane.CheckContent;

/// <summary>The language keys that the code can ask for.</summary>
public static partial class ReadTexts
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Lazy<HashSet<string>> known = new(() => [.. Tables().Keys, .. Literals()]);

    /// <param name="key">As it stands in the files of the program's own texts.</param>
    public static bool Has(string key)
    {
        string name = Prefix().Replace(key, "");
        return known.Value.Contains(key) || known.Value.Contains(name) || known.Value.Contains(Ending().Replace(name, ""));
    }

    /// <summary>
    /// Keys of key tables and of classes marked for it, each with one class that needs it. They stand without "~script_".
    /// </summary>
    public static IReadOnlyDictionary<string, string> Tables()
    {
        SortedDictionary<string, string> keys = new(StringComparer.Ordinal);
        foreach (Type type in Assemblies().SelectMany(one => one.GetTypes()).Where(one => !one.ContainsGenericParameters))
        {
            bool isMarked = type.IsDefined(typeof(LanguageKeysAttribute));
            foreach (FieldInfo field in type.GetFields(Statics))
            {
                IEnumerable<string> found = typeof(ITextKeys).IsAssignableFrom(field.FieldType)
                    ? ((ITextKeys)field.GetValue(null)!).LanguageKeys
                    : isMarked ? Texts(field.GetValue(null)).Where(text => LanguageUtils.ValidateLanguageEntry(text, false))
                    : [];
                foreach (string key in found)
                    keys.TryAdd(key, type.Name);
            }
        }

        return keys;
    }

    /// <summary>Every text that stands in the compiled code.</summary>
    public static IReadOnlySet<string> Literals()
    {
        HashSet<string> literals = new(StringComparer.Ordinal);
        foreach (Assembly one in Assemblies())
        {
            using PEReader file = new(File.OpenRead(one.Location));
            MetadataReader reader = file.GetMetadataReader();
            for (UserStringHandle handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = reader.GetNextHandle(handle))
                literals.Add(reader.GetUserString(handle));
        }

        return literals;
    }

    /// <summary>Those of this program, wherever they lie in its house.</summary>
    private static IEnumerable<Assembly> Assemblies()
    {
        HashSet<string> known = [];
        Stack<Assembly> open = new([typeof(GameUI).Assembly]);
        while (open.TryPop(out Assembly? next))
        {
            yield return next;
            foreach (AssemblyName name in next.GetReferencedAssemblies()
                .Where(one => one.Name!.StartsWith("Solvane.", StringComparison.Ordinal) && known.Add(one.Name)))
                open.Push(Assembly.Load(name));
        }
    }

    private static IEnumerable<string> Texts(object? value) => value switch
    {
        string text => [text],
        ITuple row => Enumerable.Range(0, row.Length).SelectMany(index => Texts(row[index])),
        IEnumerable rows => rows.Cast<object?>().SelectMany(Texts),
        _ => [],
    };

    [GeneratedRegex("^~(script|gui)_")]
    private static partial Regex Prefix();

    /// <summary>What the code adds to a key: the number of one of several texts, or the form that a noun has after a number.</summary>
    [GeneratedRegex("[0-9]+$|_one$|_few$")]
    private static partial Regex Ending();
}
