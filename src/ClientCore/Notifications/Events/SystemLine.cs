namespace Solvane.ClientCore.Notifications;

/// <summary>What a chat line of the server's own says: JSON that names an event and its values.</summary>
public sealed class SystemLine
{
    private readonly JsonData content;

    private SystemLine(JsonData content) => this.content = content;

    /// <summary>The event's word; null for a line that tells of a battle.</summary>
    public string? Source => Text("source");

    /// <summary>The event's values, or null for a text that is no such line.</summary>
    public static SystemLine? Read(string? text) =>
        JsonUtils.ConvertToJsonData(text) is { IsObject: true } content ? new SystemLine(content) : null;

    public string? Text(string key, bool warn = false) => content.Get(key).GetString(warn);

    /// <summary>-1 when there is none.</summary>
    public long Long(string key, bool warn = false) => content.Get(key).GetLong(warn);

    /// <summary>-1 when there is none.</summary>
    public int Int(string key, bool warn = false) => content.Get(key).GetInt(warn);
}
