namespace Solvane.Game.Chats;

/// <summary>The ways into the chats from anywhere in the game.</summary>
public static class ChatUtils
{
    /// <summary>The level of the headquarters from which on players write to each other in private.</summary>
    private const string UnlockLevel = "chat_unlock_lvl";
    private const string LevelTooLow = "chat_hq_low_text";
    private const int DefaultLimit = 50;

    public static ChatPanel? Panel => UIController.Part<ChatPanel>();

    /// <summary>Opens the private conversation with a player, over whatever is open.</summary>
    /// <param name="source">Who asks for it.</param>
    /// <param name="target">The other player.</param>
    /// <param name="initialMessage">What the player may want to say.</param>
    public static void BeginConversation(object? source, Player target, string? initialMessage = null)
    {
        if (TellLevelTooLow() || UIController.GetUIController() is not { } ui)
            return;
        ChatPanel.FireRoomChangedEvent(source, SwitchTo(ChatRoomType.Message));
        MessageConversationPanel.BeginConversation(source, target, initialMessage);
        ActivityManager.Close(true);
        ui.mainHudPanel?.MakeRoomForChat();
        Panel?.ExpandChatPanel();
    }

    /// <summary>Why the player cannot begin to write to others in private yet; null when they can.</summary>
    public static string? FindObstacle() => FindMissingLevel() is { } needed ? LanguageContext.GetText(LevelTooLow, needed) : null;

    /// <summary>Tells players whose headquarters are too small that they cannot write in private yet; false when they can.</summary>
    public static bool TellLevelTooLow()
    {
        if (FindMissingLevel() is not { } needed)
            return false;
        Notices.Error(LevelTooLow, needed);
        return true;
    }

    /// <summary>How many lines a room keeps.</summary>
    public static int GetLimit(ChatRoomType room) =>
        ChatManager.Get()?.GetChannel(room == ChatRoomType.Realm ? room : ChatRoomType.Alliance)?.Limit ?? DefaultLimit;

    public static ChatDisplayRoomType GetDisplayFromRoomType(ChatRoomType room) => room switch
    {
        ChatRoomType.Alliance => ChatDisplayRoomType.Alliance,
        ChatRoomType.Message => ChatDisplayRoomType.Message,
        _ => ChatDisplayRoomType.HomeRealm,
    };

    public static ChatRoom RoomOf(ChatRoomType room, long channelUid = -1) => new(room, GetDisplayFromRoomType(room), -1, channelUid);

    /// <summary>The switch from the room that is shown now to another one.</summary>
    public static ChatRoomSwitchEventArgs SwitchTo(ChatRoomType room) => new(RoomOf(room), RoomOf(ChatManager.GetActiveRoom()));

    private static long? FindMissingLevel() =>
        ABTestManager.GetLong(UnlockLevel) is var needed && Player.GetCurrentPlayer()?.GetHomeLevel() < needed ? needed : null;
}
