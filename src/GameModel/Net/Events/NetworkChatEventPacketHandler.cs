/*
 * Reads the data object of a chat packet into a ChatMold and posts it, with the packet's uid, to
 * ChatEvents of the NetworkEventHandler.
 */
namespace Solvane.GameModel.Net;

/// <summary>Brings the lines of chat channels.</summary>
public sealed class NetworkChatEventPacketHandler(NetworkEventHandler eventHandler) : INetworkEventPacketHandler
{
    public bool HandlesEventType(string type) => type == LinkWords.ChatPacket;

    public void ParseEvent(MoldManager moldManager, JsonData root)
    {
        if (root.Get(LinkWords.Data) is not { IsObject: true } data)
            return;
        // When no chat can be had from the data, listeners get an empty ChatMold instead of null.
        ChatMold chat = data.Get("chat").ParseBaseObject<ChatMold>(moldManager) ?? new ChatMold();
        eventHandler.ChatEvents.Post(this, new NetworkChatEventArgs(data.GetInt("uid"), chat));
    }
}
