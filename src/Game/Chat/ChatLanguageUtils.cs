namespace Solvane.Game.Chats;

public static class ChatLanguageUtils
{
    /// <summary>Asks for a line in the player's language. It comes as the chat manager's translation event.</summary>
    /// <param name="line">What somebody has said.</param>
    /// <param name="room">Where: in the realm or the alliance.</param>
    /// <param name="onExecute">Gets the task, to wait for its answer; not called when the server cannot be asked.</param>
    public static void RequestTranslate(Chat line, ChatRoomType room, Action<ChatTranslateTask>? onExecute = null)
    {
        if (ChatManager.Get()?.GetChannel(room) is not { } channel)
            return;
        string language = SharedChatLanguageUtils.GetSupportedTranslation(Player.GetCurrentPlayer()?.GetUserLanguage());
        var task = new ChatTranslateTask(ChatUtils.RoomOf(room, channel.UniqueId), channel.UniqueId, line.Id, language);
        if (task.Execute())
            onExecute?.Invoke(task);
        else
            LogUtils.LogError(
                $"Failed to execute ChatTranslateTask [channelUid={channel.UniqueId}, chatId={line.Id}, targetLanguage={language}]");
    }
}
