/*
 * Hands listeners a chat in its ChatMold form with its channel's id.
 */
namespace Solvane.GameModel.Events;

public sealed class NetworkChatEventArgs(int channelUid, ChatMold chat) : EventArgs
{
    public readonly int channelUid = channelUid;
    public readonly ChatMold chat = chat;
}
