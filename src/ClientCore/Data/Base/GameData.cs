namespace Solvane.ClientCore.Data;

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

    public string GetDocumentType() => type;

    public string GetDocumentSubtype() => subtype;

    public override string ToString() => subtype;

    /// <summary>Converts each document in order and appends the result; empty entries are skipped.</summary>
    public static void CopyArrayToList<TMold, TInstance>(TMold?[]? molds, List<TInstance> list)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
    }

    /// <inheritdoc cref="CopyArrayToList{TMold, TInstance}(TMold?[], List{TInstance})"/>
    public static void CopyLazyArrayToList<TMold, TInstance>(LazyMoldArray<TMold>? molds, List<TInstance> list)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
    }

    /// <summary>Appends a record for each document that is built when it is first used.</summary>
    public static void CopyLazyArrayToList<TMold, TInstance>(TMold?[]? molds, List<LazyInstance<TInstance, TMold>> list)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
    }

    /// <inheritdoc cref="CopyLazyArrayToList{TMold, TInstance}(TMold?[], List{LazyInstance{TInstance, TMold}})"/>
    public static void CopyLazyArrayToList<TMold, TInstance>(LazyMold<TMold>?[]? molds, List<LazyInstance<TInstance, TMold>> list)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
    }
}
