/*
 * Fills one row of a private conversation, taking the partner's portrait and rank from the
 * conversation and the reader's from the current player. Turning the text round only flips a flag
 * on the wrapper and has the panel refresh.
 */
namespace Solvane.Game.Chats;

/// <summary>A message of a private conversation. Its translation comes with it.</summary>
public sealed class ComponentMessageMessage : ComponentMessage, ILineRow<MessageWrapper>
{
    private MessageWrapper shown = null!;

    private MessageConversationPanel? Panel => Object.GetInParents<MessageConversationPanel>();

    float ILineRow<MessageWrapper>.Show(MessageWrapper item)
    {
        shown = item;
        Player? reader = Player.GetCurrentPlayer();
        // True only when there is a reader, as a null id equals no sender; the reader! below
        // relies on it.
        bool isOwn = item.Message.Sender == reader?.UniqueId;
        Conversation with = item.Conversation;
        // The partner's VIP level is passed even for own messages, because ShowSender replaces it
        // there.
        ShowSender(item.Message, isOwn ? reader!.PlayerIcon : with.TargetIcon,
            with.TargetVipLevel, isOwn ? reader!.Admin : with.TargetAdmin);
        titleText.Text = Label.Escape((isOwn ? reader!.GetDisplayName() : Panel?.PartnerName) ?? "");
        contentText.Text = Label.Escape(item.DisplayOriginal
            ? item.Message.Content
            : item.Message.GetCorrectLanguageContent(reader?.UniqueId ?? 0, reader?.GetUserLanguage()));
        ShowTranslation(SharedChatLanguageUtils.IsTranslated(item.Message), item.DisplayOriginal);
        return CalculateSize();
    }

    private void OnTranslateClick()
    {
        shown.DisplayOriginal = !shown.DisplayOriginal;
        Panel?.Refresh();
    }
}
