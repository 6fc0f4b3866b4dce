/*
 * Builds the packet that pushes events to a client: stored and momentary ones both pass through
 * Write, then are wrapped together under "events".
 */
using System.Globalization;

namespace Solvane.LocalServer.Protocol;

/// <summary>Events as clients read them.</summary>
internal static class EventPacket
{
    /// <summary>
    /// Event 17, stored at 100 and sent at 160, gets key "17", timestamp 100 and last_sent 160;
    /// sending it again changes only last_sent.
    /// </summary>
    public static ServerReply Of(IEnumerable<StoredEvent> events, long now) =>
        Of(events.Select(sent => Write(sent.Id.ToString(CultureInfo.InvariantCulture), sent.Type, sent.Time, now, sent.Data, true)));

    /// <summary>An event of the moment, which is not kept and not acknowledged.</summary>
    public static ServerReply Now(string type, long now, JsonData? data = null) =>
        Of([Write($"{type}-{Guid.NewGuid():N}", type, now, now, data ?? JsonData.NewObject(), false)]);

    private static ServerReply Of(IEnumerable<JsonData> events) =>
        ServerReply.Push(LinkWords.EventPacket, new JsonData { ["events"] = JsonData.NewArray(events) });

    /// <summary>
    /// Keys differ even for two momentary events of one type in the same second, through their
    /// GUIDs.
    /// </summary>
    private static JsonData Write(string key, string type, long time, long now, JsonData data, bool acknowledge) => new()
    {
        ["type"] = type,
        ["key"] = key,
        ["timestamp"] = time,
        ["last_sent"] = now,
        ["acknowledge"] = acknowledge,
        ["data"] = data,
    };
}
