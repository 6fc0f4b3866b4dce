/*
 * Fills a new NetworkRealmEvent from the data object of a realm packet and posts it to
 * RealmEvents.
 */
namespace Solvane.GameModel.Net;

/// <summary>Brings the changes of the realm that the client watches.</summary>
public sealed class NetworkRealmEventPacketHandler(NetworkEventHandler eventHandler) : INetworkEventPacketHandler
{
    public bool HandlesEventType(string type) => type == LinkWords.RealmPacket;

    public void ParseEvent(MoldManager moldManager, JsonData root)
    {
        if (root.Get(LinkWords.Data) is not { IsObject: true } data)
            return;
        var realmEvent = new NetworkRealmEvent();
        JsonParserUtils.ParseObject(moldManager, realmEvent, data);
        // Posted also when the inner data could not be read; listeners then find data null and
        // dataResult None.
        eventHandler.RealmEvents.Post(this, new NetworkRealmEventArgs(realmEvent));
    }
}
