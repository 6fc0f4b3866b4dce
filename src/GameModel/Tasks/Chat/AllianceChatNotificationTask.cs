/*
 * Sends the number of a shareable report to the alliance chat and shows the resulting line
 * locally. The text comes from the server's answer; sender, name and time are filled in here. The
 * line then goes out as a chat event for the alliance's room.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Shows a report of the player's inbox to the alliance.</summary>
public sealed class AllianceChatNotificationTask(Notification notification) : AnsweredTask
{
    public override bool Validate() => Player.GetCurrentPlayer()?.HasAlliance() == true && notification.IsShareable();

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.ChatNotification).Add(WireWords.NotificationId, notification.Id).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // Without a player or an answer no line appears, and nothing is logged.
        if (Player.GetCurrentPlayer() is not { } player || request.Answer is not { } data)
            return;
        var line = new Chat("chat", "chat")
        {
            Sender = player.UniqueId,
            SenderName = player.GetDisplayName(),
            SentTime = TimerManager.GetServerTimeSeconds(),
            Content = data.Get(WireWords.Content).GetString() ?? "",
            Display = ChatDisplayType.System,
            Id = data.Get(WireWords.Id).GetLong(warn: false),
        };
        // The player's alliance is looked up when the answer arrives, not when the report was
        // sent.
        var room = new ChatRoom(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, player.GetAllianceUid(), -1);
        SharedPlayerUtils.Raise(hub => hub.InvokeChatEvent(new ChatMessageEventArgs(line, room)));
    }
}
