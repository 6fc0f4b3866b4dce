namespace Solvane.GameModel.Notifications;

/// <summary>Who makes room for a new private conversation. Client and server let go of the same one.</summary>
public static class ConversationRoom
{
    /// <summary>
    /// Once those who write without an answer have half of all room, they make it for the next one, or a crowd of strangers would push out
    /// everybody with whom the player talks. Before that it is whoever has been silent for the longest time.
    /// </summary>
    public static void Add(Player player, Conversation conversation)
    {
        int limit = SharedPlayerUtils.GetConversationLimit();
        Conversation[] unanswered = [.. player.conversations.Where(one =>
            one.messages.Count > 0 && !one.messages.Exists(message => message.Sender == player.UniqueId))];
        if (player.GetConversationCount() >= limit && unanswered.Length > 0 && unanswered.Length >= limit / 2)
            player.RemoveConversation(unanswered.MinBy(one => one.GetMostRecentMessage()!.SentTime)!);
        player.AddConversation(conversation);
    }
}
