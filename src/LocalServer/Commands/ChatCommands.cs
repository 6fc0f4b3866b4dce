/*
 * Lets players talk in alliance and realm channels, read back what was said, and fetch translated
 * lines. The speaking commands share a path: check for flooding, grant a task with a callback that
 * writes the line through ChatRooms, and for spoken text let SmallTalk answer once that has
 * succeeded. The polls call SmallTalk.Begin before they read the channel. AllianceChat also lends
 * its Say and TooMuch to other commands, so a change there reaches beyond its own class.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Says something to the alliance.</summary>
public class AllianceChat(string verb, ChatDisplayType display) : AllianceCommand(CommandInterface.Alliance + verb)
{
    /// <summary>
    /// CommandTable creates handlers without arguments, so this class needs a constructor without
    /// parameters beside the primary one, which AllianceChatAlert uses to pass its own verb and
    /// display.
    /// </summary>
    public AllianceChat()
        : this(WireWords.Chat, ChatDisplayType.Regular)
    {
    }

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        string said = call.Parameters.Words(WireWords.Chat);
        bool isAlert = display == ChatDisplayType.Alert;
        // Asked before the task is built, so a player who talks too fast changes nothing. The
        // display is passed along, so the check can tell alerts from regular lines.
        if (ChatRooms.IsFlooding(call.Store, alliance.Channel, player.UniqueId, display))
            return TooMuch;
        var task = new ChatMessageTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, said, alliance.GetUniqueId(), isAlert);
        // Say is handed over as a callback and not called beforehand, so that writing the line
        // belongs to granting the task.
        ServerReply reply = Grant(task, () => Say(call, player, alliance, said, display));
        if (!reply.IsSuccess)
            return reply;
        // Regular lines stay in the channel; only alerts are also passed to Conversations.
        if (isAlert)
            Conversations.ReachAway(call, player, said);
        SmallTalk.Answer(call.Store, new ChatCircle(alliance.Channel, player.UniqueId, alliance.GetUniqueId()), said);
        return reply;
    }

    /// <summary>
    /// Builds a new reply at each use. The realm chat, the shown reports and private messages
    /// refuse with it too.
    /// </summary>
    internal static ServerReply TooMuch => ServerReply.Failure(Error.SecurityLimit, "The player talks too fast.");

    /// <summary>Only members hear what is said in an alliance, whoever listens.</summary>
    internal static JsonData Say(CommandCall call, Player player, Alliance alliance, string said, ChatDisplayType display) => ChatRooms.Say(
        call.Store, call.World.Design, alliance.Channel, ChatRooms.Write(player, said, display),
        AllianceRegister.FindListeners(call.Store, alliance.GetUniqueId()).ToHashSet());
}

/// <summary>The same as an alert.</summary>
public sealed class AllianceChatAlert() : AllianceChat(WireWords.ChatAlert, ChatDisplayType.Alert);

/// <summary>Shows a report of the player's inbox to the alliance.</summary>
public sealed class AllianceChatNotification() : AllianceCommand(CommandInterface.Alliance + WireWords.ChatNotification)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        long id = call.Parameters.Long(WireWords.NotificationId);
        Notification report = Known(player.notifications.Find(entry => entry.Id == id), "report");
        // The id goes in first, so an entry of the report that is itself named "id" would replace
        // it.
        var said = new JsonData { ["id"] = id };
        // The report's indexer gives the name of an entry, and GetData gives the value under that
        // name.
        for (int i = 0; i < report.Count; i++)
            said[report[i]] = report.GetData(report[i]);
        if (ChatRooms.IsFlooding(call.Store, alliance.Channel, player.UniqueId, ChatDisplayType.System))
            return AllianceChat.TooMuch;
        // A chat line holds plain text, so the report travels as JSON inside it: its subtype, and
        // under "data" the id with the copied entries. The System display sets it apart from
        // spoken words.
        var line = new JsonData { ["subtype"] = report.subtype, ["data"] = said };
        return Grant(
            new AllianceChatNotificationTask(report),
            () => AllianceChat.Say(call, player, alliance, line.ToJson(), ChatDisplayType.System));
    }
}

/// <summary>Tells what was said in the alliance before.</summary>
public sealed class AllianceChatPoll() : AllianceCommand(CommandInterface.Alliance + WireWords.ChatPoll)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        // Comes before the poll, so that anything it adds to the channel can be part of this
        // answer.
        SmallTalk.Begin(call.Store, call.World.Design, new ChatCircle(alliance.Channel, call.Player, alliance.GetUniqueId()));
        return ServerReply.Success(
            ChatRooms.Poll(call.Store, alliance.Channel, call.Parameters.Long(WireWords.LastId), call.Parameters.Int(WireWords.Limit)));
    }
}

/// <summary>Says something to everyone in a realm.</summary>
public sealed class RealmChat : PlayerCommand
{
    public override string Path => CommandInterface.Realm + WireWords.Chat;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long realm = call.Parameters.Long(WireWords.RealmUid);
        string said = call.Parameters.Words(WireWords.Chat);
        // Speaking is limited to the realm that the player lives in, while RealmChatPoll reads any
        // realm that exists.
        if (realm != player.GetRealmUid())
            return ServerReply.Failure(Error.LookupNotFound, $"The player does not live in realm {realm}.");
        if (ChatRooms.IsFlooding(call.Store, ChatRooms.OfRealm(realm), player.UniqueId, ChatDisplayType.Regular))
            return AllianceChat.TooMuch;
        // Unlike AllianceChat.Say, this passes no set of listeners.
        ServerReply reply = Grant(
            new ChatMessageTask(ChatRoomType.Realm, ChatDisplayRoomType.HomeRealm, said, realm),
            () => ChatRooms.Say(
                call.Store, call.World.Design, ChatRooms.OfRealm(realm), ChatRooms.Write(player, said, ChatDisplayType.Regular)));
        if (reply.IsSuccess)
            SmallTalk.Answer(call.Store, new ChatCircle(ChatRooms.OfRealm(realm), player.UniqueId), said);
        return reply;
    }
}

/// <summary>Tells what was said in a realm before.</summary>
public sealed class RealmChatPoll : CommandHandler
{
    public override string Path => CommandInterface.Realm + WireWords.ChatPoll;

    public override ServerReply Handle(CommandCall call)
    {
        long realm = call.Parameters.Long(WireWords.RealmUid);
        // The numbers of other realms could lead to the channels of alliances.
        if (Realms.Read(call.Store, realm) == null)
            return ServerReply.Failure(Error.LookupNotFound, $"There is no realm {realm}.");
        // The poll works on the channel derived from the realm, not on the realm's own number.
        long channel = ChatRooms.OfRealm(realm);
        SmallTalk.Begin(call.Store, call.World.Design, new ChatCircle(channel, call.Player));
        return ServerReply.Success(ChatRooms.Poll(
            call.Store, channel, call.Parameters.Long(WireWords.LastId), call.Parameters.Int(WireWords.Limit)));
    }
}

/// <summary>Tells a line in another language, if somebody has translated it. Nobody does so on demand here.</summary>
public sealed class ChannelTranslate : PlayerCommand
{
    public override string Path => CommandInterface.Channel + WireWords.Translate;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long channel = call.Parameters.Long(WireWords.ChannelUid);
        // Without an alliance the left comparison is with null and therefore false, which leaves
        // only the realm channels.
        bool mayListen = channel == player.NetworkAlliance?.Channel || ChatRooms.IsOfRealm(channel);
        // A channel that the player may not hear and a line that does not exist get the same
        // answer, and the line is looked up only in the first case's absence.
        if (!mayListen || ChatRooms.Find(call.Store, channel, call.Parameters.Long(WireWords.ChatId)) is not { } line)
            return OutOfStep("There is no such line.");
        string language = call.Parameters.Text(LinkWords.Language);
        // Matches the language of the line itself or that of one of its translations; a line
        // without translations fails the second test. Success returns the whole line, so the
        // client picks the wanted text from it.
        return line[LinkWords.Language].GetString(warn: false) == language
            || line["translations"]?.Items.Any(json => (string)json![LinkWords.Language] == language) == true
                ? ServerReply.Success(line)
                : ServerReply.Failure(Error.LookupNotFound, $"Nobody has translated this into {language}.");
    }
}
