using System.Diagnostics.CodeAnalysis;

namespace Solvane.GameModel.Data;

/// <summary>A runtime record of the model, made from a document.</summary>
public abstract class GameData(string type, string subtype) : IJsonDocument
{
    public readonly string type = type;
    public string subtype = subtype;

    public string Type => type;

    public string Subtype
    {
        get => subtype;
        set => subtype = value;
    }

    /// <summary>Converts each document in order and appends the result; empty entries are skipped.</summary>
    public static void CopyArrayToList<TMold, TInstance>(IReadOnlyList<TMold?>? molds, List<TInstance> list)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
        // Most lists are empty, and a player has thousands.
        if (molds?.Count > 0)
            CopyArrayToMethod<TMold, TInstance>(molds, list.Add);
    }

    /// <summary>Converts the documents from the first to the last index, both included.</summary>
    public static void CopyArrayToList<TMold, TInstance>(TMold?[]? molds, List<TInstance> list, int first, int last)
        where TMold : JsonGameMold
        where TInstance : GameData => CopyArrayToList(molds?[first..(last + 1)], list);

    /// <summary>Converts each document in order and hands the result on; empty entries are skipped.</summary>
    public static void CopyArrayToMethod<TMold, TInstance>(IReadOnlyList<TMold?>? molds, Action<TInstance> add)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
        if (molds == null || FindCreator<TMold>() is not { } creator)
            return;
        foreach (TMold? mold in molds)
        {
            if (mold != null && creator.Convert(mold) is TInstance instance)
                add(instance);
        }
    }

    /// <inheritdoc cref="CopyArrayToList{TMold, TInstance}(IReadOnlyList{TMold}, List{TInstance})"/>
    public static void CopyLazyArrayToList<TMold, TInstance>(LazyMoldArray<TMold>? molds, List<TInstance> list)
        where TMold : JsonGameMold, new()
        where TInstance : GameData
    {
        if (molds != null)
            CopyArrayToList([.. molds], list);
    }

    /// <summary>Appends a record for each document that is built when it is first used.</summary>
    public static void CopyLazyArrayToList<TMold, TInstance>(TMold?[]? molds, List<LazyInstance<TInstance, TMold>> list)
        where TMold : JsonGameMold, new()
        where TInstance : GameData => list.AddRange((molds ?? []).OfType<TMold>().Select(mold => new LazyInstance<TInstance, TMold>(mold)));

    /// <inheritdoc cref="CopyLazyArrayToList{TMold, TInstance}(TMold[], List{LazyInstance{TInstance, TMold}})"/>
    public static void CopyLazyArrayToList<TMold, TInstance>(LazyMold<TMold>?[]? molds, List<LazyInstance<TInstance, TMold>> list)
        where TMold : JsonGameMold, new()
        where TInstance : GameData =>
        list.AddRange((molds ?? []).OfType<LazyMold<TMold>>().Select(mold => new LazyInstance<TInstance, TMold>(mold)));

    /// <summary>The converted documents in order, or null without an array.</summary>
    [return: NotNullIfNotNull(nameof(molds))]
    public static IReadOnlyList<TInstance>? CreateAsReadOnlyList<TMold, TInstance>(TMold?[]? molds)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
        if (molds == null)
            return null;
        var list = new List<TInstance>(molds.Length);
        CopyArrayToList(molds, list);
        return list;
    }

    /// <summary>
    /// A list of the elements' clones, or null without a list. What has no template any more cannot be copied and is left out.
    /// </summary>
    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? DeepCopyList<T>(IReadOnlyList<T>? list)
        where T : ICloneable => list == null ? null : [.. list.Select(one => one.Clone()).OfType<T>()];

    public string GetDocumentType() => type;

    public string GetDocumentSubtype() => subtype;

    /// <summary>The template of this record's subtype.</summary>
    public T? GetServerMold<T>()
        where T : JsonGameMold => MoldManager.Get()?.GetMold<T>(subtype);

    /// <summary>The client document that tells how to show this record.</summary>
    public T? GetClientMold<T>()
        where T : ClientGameMold => MoldManager.GetClient()?.GetMold<T>(subtype);

    /// <summary>The record as a document, which gives the same record when it is converted.</summary>
    public virtual JsonGameMold ToDocument() => throw new NotSupportedException($"A {type} has no document of its own.");

    public override string ToString() => subtype;

    protected static T[]? ToDocuments<T>(IReadOnlyList<GameData?>? records)
        where T : JsonGameMold
    {
        if (records == null)
            return null;
        // A server does this thousands of times for one command, mostly with empty lists.
        T[] documents = records.Count == 0 ? [] : new T[records.Count];
        for (int i = 0; i < documents.Length; i++)
            documents[i] = (T)records[i]!.ToDocument();
        return documents;
    }

    /// <summary>A document of the record's kind, with what its template tells.</summary>
    protected T NewDocument<T>()
        where T : JsonGameMold, new() => MoldManager.Get()?.CloneMold<T>(subtype) ?? new T { subtype = subtype };

    private static IMoldCreator? FindCreator<TMold>()
    {
        IMoldCreator? creator = StaticMoldManager.Instance.GetMoldCreator(typeof(TMold));
        if (creator == null)
            FrameworkLogger.Warning("Unable to get instance as there is no mold creator");
        return creator;
    }
}
