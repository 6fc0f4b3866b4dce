using System.Diagnostics.CodeAnalysis;

namespace Solvane.Game.Chats;

public static class ConversationExtensions
{
    /// <summary>The other player's name, or the one made of their number until it is known.</summary>
    [return: NotNullIfNotNull(nameof(conversation))]
    public static string? GetTargetName(this Conversation? conversation) =>
        conversation == null ? null : Player.GetDisplayName(conversation.TargetName) ?? Player.GetDisplayName(conversation.Target);

    /// <summary>Deletes these for the player, and returns them. One that the rules keep stays, and the window tells why.</summary>
    internal static IReadOnlyCollection<Conversation> Delete(this Component window, IEnumerable<Conversation> chosen)
    {
        Conversation[] deleted = [.. chosen.ToArray().Where(one => window.Try(new DeleteConversationTask(one)))];
        foreach (Conversation conversation in deleted)
            CorePlayerEvents.FireConversationEvent(new ConversationEventArgs(ConversationEventType.Delete, conversation));
        return deleted;
    }
}
