namespace Solvane.GameModel.Net;

/// <summary>One event as the server sent it. What cannot be read is logged and left at its default, and the rest counts.</summary>
public sealed class NetworkEventData(MoldManager registry, JsonData whole)
{
    private readonly JsonData? data = whole.Get("data");

    /// <summary>Unlike any other event's; null when the server gave none.</summary>
    public string? Key { get; } = Strict(whole, "key", value => (string)value);

    public string? Type { get; } = Strict(whole, "type", value => (string)value);

    public long Timestamp { get; } = Strict(whole, "timestamp", value => (long)value);

    public bool Acknowledge { get; } = Strict(whole, "acknowledge", value => (bool)value);

    /// <summary>The member itself, for what needs a reader of its own.</summary>
    public JsonData? this[string key] => data.Get(key);

    public MoldManager Registry => registry;

    /// <summary>A number; -1 for anything else that stands there, 0 when nothing does.</summary>
    public long Long(string key) => Has(key) ? data.GetLong(key) : 0;

    /// <inheritdoc cref="Long"/>
    public int Int(string key) => Has(key) ? data.GetInt(key) : 0;

    public bool Flag(string key, bool warn = true) => Has(key) && data.Get(key).GetBoolean(warn);

    public string? Text(string key, bool warn = false) => Has(key) ? data.Get(key).GetString(warn) : null;

    /// <summary>A number that must be one.</summary>
    public int StrictInt(string key) => Strict(data, key, value => (int)value);

    /// <summary>A text that must be one.</summary>
    public string? StrictText(string key) => Strict(data, key, value => (string)value);

    /// <summary>A document over its template; null when it has none.</summary>
    public T? Document<T>(string key, bool isMold = false)
        where T : JsonGameMold, new() => Strict(data, key, value => value.ParseBaseObject<T>(registry, isMold));

    /// <summary>The record that is made from a document over its template; null when it has none.</summary>
    public TRecord? Record<TRecord, TMold>(string key)
        where TRecord : GameData
        where TMold : JsonGameMold, new() => Strict(data, key, value => value.ParseBaseObject<TMold>(registry) is { } document
            ? (TRecord?)StaticMoldManager.Instance.GetMoldCreator(typeof(TMold))?.Convert(document)
            : null);

    private static T? Strict<T>(JsonData? json, string key, Func<JsonData?, T?> read)
    {
        if (json?.Contains(key) != true)
            return default;
        try
        {
            return read(json[key]);
        }
        catch (Exception e)
        {
            JsonParserUtils.LogJsonDataException(e, key, json);
            return default;
        }
    }

    private bool Has(string key) => data?.Contains(key) == true;
}
