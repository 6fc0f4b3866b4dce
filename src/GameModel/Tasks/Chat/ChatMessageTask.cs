/*
 * Sends a chat line or a private message and shows it locally when the answer arrives. Validate
 * checks the rules of the room, CreateNetCommand picks the command for it, and OnRequestReceived
 * builds either a Message or a Chat from the answer. Private messages travel as message events,
 * all other lines as chat events.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Says something to a realm, to the alliance or to one player. The own line shows once the server has it.</summary>
public sealed class ChatMessageTask(
    ChatRoomType roomType, ChatDisplayRoomType displayRoomType, string content, long targetUid, bool isAlert = false) : AnsweredTask
{
    /// <summary>
    /// A realm needs a positive number, a private message another player who is not blocked, and
    /// the alliance a membership, plus a permission for alerts. Other room types pass straight to
    /// the content check, which applies to all.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && roomType switch
        {
            ChatRoomType.Realm => targetUid > 0,
            ChatRoomType.Message => targetUid != player.UniqueId && !Player.IsTargetBlocked(player, targetUid),
            ChatRoomType.Alliance => player.HasAlliance() && (!isAlert || Alliance.CheckPermission(player, Alliance.AlertPermission)),
            _ => true,
        }
        && Chat.IsContentValid(content);

    /// <summary>
    /// Room types other than alliance and message go out as realm chat with the target as the
    /// realm. The alliance command carries no target.
    /// </summary>
    protected override NetCommand CreateNetCommand() => (roomType switch
    {
        ChatRoomType.Alliance => TaskCommand.Alliance(isAlert ? WireWords.ChatAlert : WireWords.Chat),
        ChatRoomType.Message => TaskCommand.Player(WireWords.Message).Add(WireWords.TargetUid, targetUid),
        _ => TaskCommand.Realm(WireWords.Chat).Add(WireWords.RealmUid, targetUid),
    }).Add(WireWords.Chat, content).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // The line cannot be shown without an answer, since its number and its final wording are
        // read from there.
        if (request.Answer is not { } data)
        {
            LogUtils.LogError($"No data object attached to chat event [roomType={roomType}]");
            return;
        }

        // The server may have put other words in place of some.
        string said = data.Get(WireWords.Content).GetString(warn: false) ?? content;
        // A private message ends here, as it belongs to a conversation and not to a room.
        if (roomType == ChatRoomType.Message)
        {
            SharedPlayerUtils.Raise(hub => hub.InvokeMessageEvent(new MessageEventArgs(CreateMessage(player, said))));
            return;
        }

        Chat line = CreateLine(player, said, data.Get(WireWords.Id).GetLong(warn: false));
        var room = new ChatRoom(roomType, displayRoomType, targetUid, -1);
        SharedPlayerUtils.Raise(hub => hub.InvokeChatEvent(new ChatMessageEventArgs(line, room)));
    }

    /// <summary>
    /// The own message starts out as read, so it does not count as news to its author.
    /// </summary>
    private Message CreateMessage(Player player, string said) => new("message", "message")
    {
        Sender = player.UniqueId,
        Target = targetUid,
        SentTime = TimerManager.GetServerTimeSeconds(),
        Content = said,
        Language = player.Language,
        Read = true,
    };

    /// <summary>
    /// Hero, alliance, rank, home and title may each be missing; the icon then falls back to 0 and
    /// the others stay null. The alert flag decides only how the line is displayed.
    /// </summary>
    private Chat CreateLine(Player player, string said, long id) => new("chat", "chat")
    {
        Sender = player.UniqueId,
        SenderName = player.GetDisplayName(),
        Content = said,
        Id = id,
        Display = isAlert ? ChatDisplayType.Alert : ChatDisplayType.Regular,
        Icon = player.FindHero()?.Icon ?? 0,
        AllianceTag = player.NetworkAlliance?.Tag,
        AllianceRankSubtype = player.AllianceRank?.subtype,
        SentTime = TimerManager.GetServerTimeSeconds(),
        Admin = player.Admin,
        Capturable = player.GetHome()?.Capturable,
        TitleSubtype = player.Title?.subtype,
    };
}
