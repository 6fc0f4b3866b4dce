namespace Solvane.GameModel.Notifications;

/// <summary>What a chat line of the server's own says: JSON that names an event and its values.</summary>
public sealed class SystemLine
{
    private readonly JsonData content;

    private SystemLine(JsonData content) => this.content = content;

    /// <summary>The event's word; null for a line that tells of a battle.</summary>
    public string? Source => Text("source");

    /// <summary>The inbox entry that a line about a battle carries; null in all others.</summary>
    public SystemLine? Report => content.Get("data") is { IsObject: true } report ? new SystemLine(report) : null;

    /// <summary>The event's values, or null for a text that is no such line.</summary>
    public static SystemLine? Read(string? text) =>
        JsonUtils.ConvertToJsonData(text) is { IsObject: true } content ? new SystemLine(content) : null;

    public string? Text(string key, bool warn = false) => content.Get(key).GetString(warn);

    /// <summary>A value as it is read, whether it was written as a number or as a text.</summary>
    public string? Word(string key) => content.Get(key) is { } value ? value.IsText ? (string)value : value.ToJson() : null;

    /// <summary>-1 when there is none.</summary>
    public long Long(string key, bool warn = false) => content.Get(key).GetLong(warn);

    /// <summary>-1 when there is none.</summary>
    public int Int(string key, bool warn = false) => content.Get(key).GetInt(warn);
}
