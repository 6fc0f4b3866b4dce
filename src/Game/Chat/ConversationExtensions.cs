using System.Diagnostics.CodeAnalysis;

namespace Solvane.Game.Chats;

public static class ConversationExtensions
{
    /// <summary>The other player's name, or the one made of their number until it is known.</summary>
    [return: NotNullIfNotNull(nameof(conversation))]
    public static string? GetTargetName(this Conversation? conversation) =>
        conversation == null ? null : Player.GetDisplayName(conversation.TargetName) ?? Player.GetDisplayName(conversation.Target);
}
