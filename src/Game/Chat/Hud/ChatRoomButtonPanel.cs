namespace Solvane.Game.Chats;

/// <summary>The buttons of the rooms. They tell how much the player has missed in the others.</summary>
public sealed class ChatRoomButtonPanel : Component
{
    [Wired] private BaseRoomButton realmButton = null!;
    [Wired] private BaseRoomButton allianceButton = null!;
    [Wired] private BaseRoomButton messagesButton = null!;

    private bool isRealmEnabled = true;

    public ChatRoomButtonPanel()
    {
        this.Follow(hub => hub.ConversationEvent, RefreshMessageNotification);
        this.Follow(hub => hub.AllianceEvent, Refresh);
    }

    private static bool HasAlliance => Player.GetCurrentPlayer()?.HasAlliance() == true;

    public BaseRoomButton Find(ChatRoomType room) => room switch
    {
        ChatRoomType.Realm => realmButton,
        ChatRoomType.Alliance => allianceButton,
        _ => messagesButton,
    };

    /// <summary>Allows or forbids a room. That of the alliance also needs one, and the right to talk there.</summary>
    public void SetButtonState(ChatRoomType room, bool enabled)
    {
        if (room == ChatRoomType.Realm)
            isRealmEnabled = enabled;
        if (room == ChatRoomType.Alliance)
            allianceButton.ToggleSelectable(enabled && MayChatWithAlliance(), isAnswered: !HasAlliance);
        else
            Find(room).ToggleSelectable(enabled);
    }

    public void Select(ChatRoomType room)
    {
        foreach (ChatRoomType one in Enum.GetValues<ChatRoomType>())
            Find(one).ToggleSelected(one == room);
    }

    public void Refresh()
    {
        SetButtonState(ChatRoomType.Realm, isRealmEnabled);
        SetButtonState(ChatRoomType.Alliance, enabled: true);
        Select(ChatManager.GetActiveRoom());
        RefreshMessageNotification();
    }

    public void RefreshMessageNotification() =>
        messagesButton.SetNotificationCount(Player.GetCurrentPlayer()?.conversations.Sum(one => one.UnreadMessageCount()) ?? 0);

    protected override void HandleEnabled() => Refresh();

    private static bool MayChatWithAlliance() =>
        Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.ChatPermission);

    private void ActivateTabOnClick(ChatRoomType room)
    {
        if (room == ChatRoomType.Alliance && !HasAlliance)
            Notices.Ask("alliance", "error_generic_require_alliance_message", AllianceRecommendedPanel.OnAllianceButtonClick);
        else if (room != ChatManager.GetActiveRoom())
            ChatPanel.FireRoomChangedEvent(this, ChatUtils.SwitchTo(room));
    }
}
