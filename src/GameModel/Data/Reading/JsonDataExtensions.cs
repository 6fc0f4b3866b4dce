namespace Solvane.GameModel.Data;

/// <summary>
/// Reads live JSON into documents over their templates. Of a list, items that give no document leave their slot empty,
/// and a list in which no slot is filled is null.
/// </summary>
public static class JsonDataExtensions
{
    public static T? ParseBaseObject<T>(this JsonData? json, MoldManager registry, bool isMold = false)
        where T : JsonGameMold, new()
    {
        var value = new DocumentValue(json);
        return DocumentReader.ReadObject<T>(registry, ref value, isMold);
    }

    public static T[]? ParseBaseObjectArray<T>(this JsonData? json, MoldManager registry, bool isMold = false)
        where T : JsonGameMold, new() => ParseBaseObjectArrayToMethod<T>(json, registry, isMold, null);

    /// <inheritdoc cref="ParseBaseObjectArray{T}"/>
    /// <param name="each">Gets each document right after it has been read.</param>
    public static T[]? ParseBaseObjectArrayToMethod<T>(this JsonData? json, MoldManager registry, bool isMold, Action<T>? each)
        where T : JsonGameMold, new()
    {
        var value = new DocumentValue(json);
        return DocumentReader.ReadList(registry, ref value, isMold, each);
    }

    /// <summary>Client documents of the classes that the factory chooses by subtype.</summary>
    public static T[]? ParseClientObjectArray<T>(this JsonData? json, MoldManager registry, IClientMoldFactory factory)
        where T : JsonGameMold
    {
        var value = new DocumentValue(json);
        return DocumentReader.ReadMade<T>(registry, ref value, factory);
    }

    public static LazyMold<T>? ParseLazyObject<T>(
        this JsonData? json, MoldManager registry, bool isMold = false, bool quantifiable = false, bool levelable = false)
        where T : JsonGameMold, new()
    {
        var value = new DocumentValue(json);
        return LazyMold<T>.Parse(registry, ref value, isMold, quantifiable, levelable);
    }

    public static LazyMold<T>[]? ParseLazyObjectArray<T>(
        this JsonData? json, MoldManager registry, bool isMold = false, bool quantifiable = false, bool levelable = false)
        where T : JsonGameMold, new()
    {
        var value = new DocumentValue(json);
        return DocumentReader.ReadLazyList<T>(registry, ref value, isMold, quantifiable, levelable);
    }
}
