/*
 * Files a private message under the conversation with the other player, and starts that
 * conversation if there is none. A known conversation is announced at once. A new one is added to
 * the player's list first, but announced only when the partner's details are there to show, so a
 * handler of the New event finds name, icon and level filled in.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Two players talk in private: the player and someone else, whoever of them wrote the line.</summary>
public sealed class PlayerMessageEventProcessor : PlayerEventProcessor<NetworkMessageEvent>
{
    private const string ConversationSubtype = "conversation";

    /// <summary>Notes what a conversation shows of the other player.</summary>
    public static void SetConversationPlayerDetails(Conversation conversation, Player partner)
    {
        conversation.TargetName = partner.GetDisplayName();
        conversation.TargetIcon = partner.PlayerIcon;
        // A negative level is one whose time has run out.
        conversation.TargetVipLevel = partner.HasVip ? partner.displayVipLevel : -partner.displayVipLevel;
    }

    protected override void Apply(Player player, NetworkMessageEvent pushed)
    {
        if (pushed.messageMold is not { } document)
            return;
        var message = (Message)document;
        // If the player is 7 and the other is 9, a message from 7 to 9 and one from 9 to 7 both
        // give 9, so both directions share one conversation.
        long partnerUid = message.Sender == player.UniqueId ? message.Target : message.Sender;
        if (player.conversations.Find(one => one.Target == partnerUid) is { } known)
        {
            known.AddMessage(message);
            ConversationRoom.MakeRoom(player);
            CorePlayerEvents.FireConversationEvent(new ConversationMessageEventArgs(message, known));
            return;
        }

        if ((Conversation?)MoldManager.Get()?.GetMold<ConversationMold>(ConversationSubtype) is not { } conversation)
        {
            LogUtils.LogError("There is no template for conversations.");
            return;
        }
        (conversation.Target, conversation.CreatedTime) = (partnerUid, message.SentTime);
        conversation.messages.Add(message);
        ConversationRoom.Add(player, conversation);
        ConversationRoom.MakeRoom(player);
        // The callback may run later. Until then the conversation is in the list without the
        // partner's details, and a further message takes the branch for known conversations above.
        Player.GetContainer(partnerUid)?.Player.WhenKnown(partner =>
        {
            SetConversationPlayerDetails(conversation, partner);
            CorePlayerEvents.FireConversationEvent(new ConversationEventArgs(ConversationEventType.New, conversation));
        });
    }
}
