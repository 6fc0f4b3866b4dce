namespace Solvane.GameModel.Notifications;

/// <summary>Who makes room for a new private conversation, or for what is said there. Client and server let go of the same.</summary>
public static class ConversationRoom
{
    /// <summary>
    /// So many messages are kept of all together who write without an answer. Else some strangers could make the player's record so long
    /// that everybody would wait while the server reads it.
    /// </summary>
    private const int RoomOfUnanswered = 300;

    /// <summary>
    /// Once those who write without an answer have half of all room, they make it for the next one, or a crowd of strangers would push out
    /// everybody with whom the player talks. Before that it is whoever has been silent for the longest time.
    /// </summary>
    public static void Add(Player player, Conversation conversation)
    {
        int limit = SharedPlayerUtils.GetConversationLimit();
        Conversation[] unanswered = FindUnanswered(player);
        if (player.GetConversationCount() >= limit && unanswered.Length > 0 && unanswered.Length >= limit / 2)
            player.RemoveConversation(unanswered.MinBy(one => one.GetMostRecentMessage()!.SentTime)!);
        player.AddConversation(conversation);
    }

    /// <summary>Somebody has written to the player. The oldest messages of whoever has written most make room.</summary>
    public static void MakeRoom(Player player)
    {
        Conversation[] unanswered = FindUnanswered(player);
        for (int count = unanswered.Sum(one => one.messages.Count); count > RoomOfUnanswered; count--)
            unanswered.MaxBy(one => (one.messages.Count, one.Target))!.messages.RemoveAt(0);
    }

    private static Conversation[] FindUnanswered(Player player) => [.. player.conversations.Where(one =>
        one.messages.Count > 0 && !one.messages.Exists(message => message.Sender == player.UniqueId))];
}
