namespace Solvane.Game.Chats;

/// <summary>Stands for a line of somebody whom the player has blocked.</summary>
[LanguageKeys]
public sealed class ComponentMessageBlockedChat : ComponentMessage, ILineRow<ChatWrapper>
{
    private const string Description = "chat_blocked_message_description";

    float ILineRow<ChatWrapper>.Show(ChatWrapper item)
    {
        ShowSender(item.Chat, item.Chat.Icon, vipLevel: 0, isAdmin: false);
        contentText.Text = LanguageContext.GetText(Description);
        return contentText.PreferredHeight + (BaseChatHeight / 2);
    }
}
