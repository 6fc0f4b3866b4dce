/*
 * Turns a type name and its JSON into a typed event through a lookup built once from
 * PushedEvent.All; a type without an entry there becomes a plain NetworkEvent.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Makes the event of each type that the server pushes.</summary>
public sealed class NetworkEventParser(INotificationParser? notificationParser) : INetworkEventParser
{
    /// <summary>
    /// ToDictionary throws on a repeated key, so two entries of PushedEvent.All with the same Type
    /// would keep this class from initializing.
    /// </summary>
    private static readonly Dictionary<string, PushedEvent> events = PushedEvent.All.ToDictionary(one => one.Type, StringComparer.Ordinal);

    public AbstractNetworkEvent ParseEvent(string type, JsonData eventJson)
    {
        // Changes on the map have packets of their own.
        if (type == LinkWords.RealmPacket)
            LogUtils.LogError("Failed to parse realm event, see: ParseRealmEvent()");
        var data = new NetworkEventData(MoldManager.Get()!, eventJson);
        return events.TryGetValue(type, out PushedEvent? known) ? known.Read(data) : new NetworkEvent(data);
    }

    public AbstractNotificationEvent? CreateNotificationEvent(string type, JsonData eventJson) =>
        type is WireWords.PlayerNotification or WireWords.AllianceNotification && notificationParser != null
            ? new NetworkNotificationEvent(eventJson, notificationParser)
            : null;

    public INotificationParser? GetNotificationParser() => notificationParser;
}
