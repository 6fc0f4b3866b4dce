/*
 * Fetches earlier chat lines and asks for translations of single ones. ChatPollTask requests lines
 * by last number and limit, sorts what comes back and raises one poll event for the room.
 * ChatTranslateTask sends the number of a line with the wanted language and raises an event with
 * the translated line. Neither keeps the lines itself; whoever hears the events does that.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches what was said in a realm or the alliance before.</summary>
public sealed class ChatPollTask(
    ChatRoomType roomType, ChatDisplayRoomType displayRoomType, long lastID, int limit, long targetUid) : AnsweredTask
{
    /// <summary>Realms talk much, and nobody reads it all.</summary>
    public const int RealmHistory = 25;

    protected override NetCommandHaste Haste => NetCommandHaste.Patient;

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && roomType switch
        {
            ChatRoomType.Realm => targetUid != 0,
            ChatRoomType.Alliance => player.HasAlliance(),
            _ => true,
        };

    /// <summary>
    /// Only a realm poll names its target; every type but the alliance uses the realm command.
    /// </summary>
    protected override NetCommand CreateNetCommand() =>
        (roomType == ChatRoomType.Alliance ? TaskCommand.Alliance(WireWords.ChatPoll) : TaskCommand.Realm(WireWords.ChatPoll))
        .Optional(WireWords.RealmUid, targetUid, roomType == ChatRoomType.Realm)
        .Add(WireWords.LastId, lastID)
        .Add(WireWords.Limit, limit)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        if (request.Answer is not { } data)
        {
            LogUtils.LogWarning("Failed to find key [data] on received JsonData");
            return;
        }

        // The lines and the channel number are both needed, so a poll lacking either ends without
        // an event.
        if (data.Get(WireWords.Chat) is not { } said || data.Get(WireWords.Uid) is not { } channel)
            return;
        List<Chat>? lines = this.GetList<Chat, ChatMold>(said);
        // Lines that cannot be parsed give a warning and still lead to an event with an empty
        // list. Parsed lines of a private message room end here without one.
        if (lines == null)
            LogUtils.LogWarning("Could not parse any chatMolds from the received json!");
        else if (roomType == ChatRoomType.Message)
            return;
        // Sorting must come before the cut, because TakeLast keeps the end of the sequence. Of 40
        // realm lines numbered 1 to 40, those from 16 to 40 remain, in rising order.
        IEnumerable<Chat> ordered = (lines ?? []).OrderBy(line => line.Id);
        if (roomType == ChatRoomType.Realm)
            ordered = ordered.TakeLast(RealmHistory);
        // The channel number comes from the answer, as the caller knows only the target.
        var room = new ChatRoom(roomType, displayRoomType, targetUid, channel.GetLong());
        SharedPlayerUtils.Raise(hub => hub.InvokeChatEvent(new ChatPollEventArgs([.. ordered], room)));
    }
}

/// <summary>Asks for a line in another language.</summary>
public sealed class ChatTranslateTask(ChatRoom chatRoom, long channelUid, long chatId, string? language) : AnsweredTask
{
    protected override bool IsQuestion => true;

    /// <summary>
    /// A missing language service counts as an unsupported language, so the request is refused.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && (chatRoom.roomType != ChatRoomType.Alliance || player.HasAlliance())
        && channelUid != 0
        && chatId != 0
        && language != null
        && SharedPlayerUtils.GetService<ILanguageService>()?.IsSupportedLanguage(language) == true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Channel(WireWords.Translate)
        .Add(WireWords.ChannelUid, channelUid)
        .Add(WireWords.ChatId, chatId)
        .Add(LinkWords.Language, language)
        .Recoverable()
        .Build();

    /// <summary>
    /// The event repeats the channel, line number and language of the request, so a listener can
    /// match the translation to its line. An answer that yields no line raises nothing.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (request.Answer is not { } data)
            LogUtils.LogWarning("Failed to find key [data] on received JsonData");
        else if ((Chat?)MoldManager.Get()?.MergeWithMold<ChatMold>(data) is { } line)
            SharedPlayerUtils.Raise(hub => hub.InvokeChatEvent(new ChatTranslateEventArgs(line, chatRoom, channelUid, chatId, language)));
    }
}
