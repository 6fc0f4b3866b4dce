namespace Solvane.GameModel.Data;

public static class SharedConversationExtensions
{
    /// <summary>Whether a message between these two belongs into this conversation of the current player.</summary>
    public static bool IsMatchingConversation(this Conversation conversation, long senderUID, long targetUID) =>
        Player.GetCurrentPlayer() is { } player
        && conversation.Target == (senderUID == player.UniqueId ? targetUID : senderUID);
}
