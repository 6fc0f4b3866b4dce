/*
 * Sends private messages, deletes conversations and marks them as read. Each player has their own
 * record of a conversation, so a message is added to the sender's side and delivered to the target
 * separately. Messages that the player has not heard yet need care: deleting and marking both ask
 * Conversations.FindUnheard for them, so that they neither vanish nor count as read.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Writes to another player in private.</summary>
public sealed class PlayerMessage : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Message;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long target = call.Parameters.Long(WireWords.TargetUid);
        string said = call.Parameters.Words(WireWords.Chat);
        JsonData partner = Known(call.Store.Documents.Read(WireWords.Player, target), "acquaintance");
        if (Pace.Letters.IsTooFast(call.Store, player.UniqueId, call.Store.Now))
            return AllianceChat.TooMuch;
        // The callback returns the text as the reply's content; storing and delivering it follow
        // below, once the task has succeeded.
        ServerReply reply = Grant(
            new ChatMessageTask(ChatRoomType.Message, ChatDisplayRoomType.Message, said, target),
            () => new JsonData { [WireWords.Content] = said });
        if (!reply.IsSuccess)
            return reply;
        if (Neighbours.IsNeighbour(target))
            SmallTalk.WriteBack(call, player, said, target);
        // The sender's own copy counts as read from the start, since they wrote it.
        Conversations.Add(player, partner, Conversations.Write(call.Store, player, target, said, isRead: true));
        Conversations.Deliver(call, player, target, said);
        return reply;
    }
}

/// <summary>Throws a private conversation away, for this player alone.</summary>
public sealed class PlayerDeleteConversation : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.DeleteConversation;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long target = call.Parameters.Long(WireWords.TargetUid);
        // A conversation that only the client knows has no message yet.
        if (Conversations.Find(player, target) is not { } conversation)
            return ServerReply.Success();
        // Has to be collected before the task deletes the conversation that these messages are
        // found in.
        Message[] unheard = Conversations.FindUnheard(call.Store, player.UniqueId, conversation);
        ServerReply reply = Do(new DeleteConversationTask(conversation));
        // What was on its way while the player deleted the rest begins a new conversation there.
        if (reply.IsSuccess && unheard.Length > 0 && call.Store.Documents.Read(WireWords.Player, target) is { } partner)
            Array.ForEach(unheard, message => Conversations.Add(player, partner, message));
        return reply;
    }
}

/// <summary>
/// Marks a conversation as read, except for what the player has not heard yet. An unknown
/// conversation is a success too, as there is nothing to mark.
/// </summary>
public sealed class PlayerMarkConversationRead : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.MarkConversationRead;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        if (Conversations.Find(player, call.Parameters.Long(WireWords.TargetUid)) is { } conversation)
        {
            // Marks everything first and then takes it back for the unheard messages; in the
            // opposite order MarkRead would overwrite their state.
            conversation.MarkRead();
            // What is on its way is still new to the player.
            foreach (Message one in Conversations.FindUnheard(call.Store, player.UniqueId, conversation))
                one.Read = false;
        }

        return ServerReply.Success();
    }
}
