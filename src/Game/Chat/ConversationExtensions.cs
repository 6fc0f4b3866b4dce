using System.Diagnostics.CodeAnalysis;

namespace Solvane.Game.Chats;

public static class ConversationExtensions
{
    /// <summary>
    /// The other player's name, or the one made of their number until it is known. Allies are called as their alliance knows them.
    /// </summary>
    [return: NotNullIfNotNull(nameof(conversation))]
    public static string? GetTargetName(this Conversation? conversation) =>
        conversation == null ? null
        : PlayerTexts.FindLatestName(conversation.Target) ?? Player.GetDisplayName(conversation.TargetName)
            ?? Player.GetDisplayName(conversation.Target);

    /// <summary>
    /// Declared in the constructor of what names those whom the player writes with: they may take other names while it is shown.
    /// </summary>
    internal static void WhenPartnersChange(this Component owner, Action refresh)
    {
        owner.Follow(hub => hub.PlayerUpdateEvent, refresh);
        owner.Follow(() => CorePlayerEvents.Get()?.AllianceEvent, refresh,
            args => args is AllianceMemberEventArgs { EventType: AllianceEventType.NameChanged });
    }

    /// <summary>Deletes these for the player, and returns them. One that the rules keep stays, and the window tells why.</summary>
    internal static IReadOnlyCollection<Conversation> Delete(this Component window, IEnumerable<Conversation> chosen)
    {
        Conversation[] deleted = [.. chosen.ToArray().Where(one => window.Try(new DeleteConversationTask(one)))];
        foreach (Conversation conversation in deleted)
            CorePlayerEvents.FireConversationEvent(new ConversationEventArgs(ConversationEventType.Delete, conversation));
        return deleted;
    }
}
