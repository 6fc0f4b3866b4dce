namespace Solvane.Game.Chats;

/// <summary>The unfolded chat: all lines of a room, and the field to write in.</summary>
public sealed class ChatExpandedPanel : Component
{
    [Wired] public ChatRoomButtonPanel roomButtonPanel = null!;
    [Wired] public ChatExpandedTextAreaPanel realmChatPanel = null!;
    [Wired] public ChatExpandedTextAreaPanel allianceChatPanel = null!;

    /// <summary>Null in a chat without private messages.</summary>
    [Wired] public MessageRoomPanel? messageRoomPanel;
    [Wired] public ChatInputPanel chatInputPanel = null!;

    /// <summary>Gone while private messages are shown, where those have a field of their own to write in.</summary>
    [Wired] private UIRect? chatRoomPanel;

    private ChatRoomType activeRoom;

    // After a promotion the player may alert the others at once.
    public ChatExpandedPanel() => this.Follow(hub => hub.AllianceEvent, ShowPushAlert);

    /// <summary>Null for private messages.</summary>
    public ChatExpandedTextAreaPanel? FindList(ChatRoomType room) => room switch
    {
        ChatRoomType.Realm => realmChatPanel,
        ChatRoomType.Alliance => allianceChatPanel,
        _ => null,
    };

    public void ActivateRoom(ChatRoomType room)
    {
        activeRoom = room;
        realmChatPanel.Object.SetActive(room == ChatRoomType.Realm);
        allianceChatPanel.Object.SetActive(room == ChatRoomType.Alliance);
        messageRoomPanel?.Object.SetActive(room == ChatRoomType.Message);
        chatRoomPanel?.Object.SetActive(room != ChatRoomType.Message);
        ShowPushAlert();
    }

    protected override void HandleEnabled()
    {
        ChatManager.Get()?.CreateChannel(ChatRoomType.Realm);
        ActivateRoom(activeRoom);
    }

    private void ShowPushAlert() => chatInputPanel.OfferAlert(
        activeRoom == ChatRoomType.Alliance
            && Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.AlertPermission));
}
