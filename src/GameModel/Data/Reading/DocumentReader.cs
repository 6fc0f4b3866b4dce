using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Solvane.GameModel.Data;

/// <summary>Reads JSON values into documents and lists of them. Nested documents are read over a copy of their template.</summary>
internal static class DocumentReader
{
    /// <summary>Reads an object's members into the document, each in its own guard; anything but an object changes nothing.</summary>
    public static void ReadMembers(MoldManager registry, JsonGameMold document, ref DocumentValue value)
    {
        if (!value.IsObject)
            return;
        DocumentValue.Level level = value.Enter();
        ReadMembers(registry, document, ref value, ref level);
    }

    /// <summary>One document; null for anything but an object.</summary>
    public static T? ReadObject<T>(MoldManager registry, ref DocumentValue value, bool isMold, bool warn = true)
        where T : JsonGameMold, new()
    {
        if (!value.IsObject)
        {
            if (warn && !value.IsNull)
            {
                value.WarnOfPlace();
                FrameworkLogger.Warning("Data is not an object");
            }
            return null;
        }
        return ReadNested<T>(registry, ref value, isMold, single: true);
    }

    /// <summary>A list with one slot for each item; null when no item gave a document.</summary>
    public static T[]? ReadList<T>(MoldManager registry, ref DocumentValue value, bool isMold, Action<T>? each = null)
        where T : JsonGameMold, new()
    {
        if (!IsArray(ref value))
            return null;
        var list = new SlotList<T>();
        DocumentValue.Level level = value.Enter();
        while (value.NextItem(ref level))
        {
            T? document = value.IsObject ? ReadNested<T>(registry, ref value, isMold, single: false) : null;
            list.Add(document);
            if (document != null)
                each?.Invoke(document);
        }
        return list.ToArray();
    }

    /// <summary>A list of client documents whose classes a factory chooses by subtype.</summary>
    public static T[]? ReadMade<T>(MoldManager registry, ref DocumentValue value, IClientMoldFactory factory)
        where T : JsonGameMold
    {
        if (!IsArray(ref value))
            return null;
        string type = registry.GetType(typeof(T)) ?? "";
        var list = new SlotList<T>();
        DocumentValue.Level level = value.Enter();
        while (value.NextItem(ref level))
            list.Add(value.IsObject ? Make<T>(registry, factory, type, value.Tree()) : null);
        return list.ToArray();
    }

    /// <summary>References to templates.</summary>
    public static LazyMold<T>[]? ReadLazyList<T>(
        MoldManager registry, ref DocumentValue value, bool isMold, bool quantifiable, bool levelable)
        where T : JsonGameMold, new()
    {
        if (!IsArray(ref value))
            return null;
        var list = new SlotList<LazyMold<T>>();
        DocumentValue.Level level = value.Enter();
        while (value.NextItem(ref level))
            list.Add(LazyMold<T>.Parse(registry, ref value, isMold, quantifiable, levelable));
        return list.ToArray();
    }

    public static string?[]? ReadTexts(ref DocumentValue value)
    {
        if (!IsArray(ref value))
            return null;
        var texts = new List<string?>();
        DocumentValue.Level level = value.Enter();
        while (value.NextItem(ref level))
            texts.Add(value.LenientText());
        return texts.Count == 0 ? null : [.. texts];
    }

    public static int[]? ReadInts(ref DocumentValue value)
    {
        if (!IsArray(ref value))
            return null;
        var numbers = new List<int>();
        DocumentValue.Level level = value.Enter();
        while (value.NextItem(ref level))
            numbers.Add(value.LenientInt());
        return numbers.Count == 0 ? null : [.. numbers];
    }

    private static T? ReadNested<T>(MoldManager registry, ref DocumentValue value, bool isMold, bool single)
        where T : JsonGameMold, new()
    {
        DocumentValue.Level level = value.Enter();
        string? subtype = value.TakeSubtype(ref level);
        string? type = single ? level.Node.Get("type").GetString(warn: false) : null;
        T? document = registry.StartNested<T>(type, subtype, isMold, single);
        return document == null || !ReadMembers(registry, document, ref value, ref level)
            ? document
            : ReadAgain<T>(registry, value.Again(in level), isMold, single);
    }

    // A text named its template only after other members, which were read over the wrong one. This stands apart
    // because a further value, large as it is, would slow down every call of its method.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static T? ReadAgain<T>(MoldManager registry, JsonData? json, bool isMold, bool single)
        where T : JsonGameMold, new()
    {
        var value = new DocumentValue(json);
        return ReadNested<T>(registry, ref value, isMold, single);
    }

    /// <summary>Reads each member in its own guard. True when a text named the document's template after its first member.</summary>
    private static bool ReadMembers(MoldManager registry, JsonGameMold document, ref DocumentValue value, ref DocumentValue.Level level)
    {
        string? name = null;
        bool late = false;
        while (true)
        {
            try
            {
                ReadMembers(registry, document, ref value, ref level, ref name, ref late);
                return late && !value.IsTree;
            }
            catch (Exception e) when (e is not JsonException || value.IsTree)
            {
                JsonParserUtils.LogJsonDataException(e, name ?? "", value.Again(in level), document.type, value.Place);
                value.Recover(in level);
            }
        }
    }

    private static void ReadMembers(
        MoldManager registry, JsonGameMold document, ref DocumentValue value,
        ref DocumentValue.Level level, ref string? name, ref bool late)
    {
        while (value.NextMember(ref level, out name))
        {
            switch (name)
            {
                case "subtype":
                    late = true;
                    document.ParseSubtype(ref value);
                    break;
                case "type":
                    late = true;
                    break;
                case "_subtypes" when level.IsOutermost:
                    // In a molds file the subtypes follow the keys of their type's base template.
                    return;
                default:
                    document.OnParseKey(registry, name, ref value);
                    break;
            }
        }
    }

    private static T? Make<T>(MoldManager registry, IClientMoldFactory factory, string type, JsonData? json)
        where T : JsonGameMold
    {
        string subtype = json.Get("subtype").GetString(warn: false) ?? type;
        if (factory.CreateClientMold(type, subtype) is not { } document)
        {
            FrameworkLogger.Error($"Could not find mold of type: [{typeof(T).Name}], in factory.  Subtype: [{subtype}]");
            return null;
        }
        document.SetMold();
        var value = new DocumentValue(json);
        ReadMembers(registry, document, ref value);
        return (T)document;
    }

    private static bool IsArray(ref DocumentValue value)
    {
        if (value.IsArray)
            return true;
        value.WarnOfPlace();
        FrameworkLogger.Warning("Data is null or not an array");
        return false;
    }
}
