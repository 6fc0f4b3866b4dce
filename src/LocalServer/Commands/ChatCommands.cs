namespace Solvane.LocalServer.Commands;

/// <summary>Says something to the alliance.</summary>
public class AllianceChat(string verb, ChatDisplayType display) : AllianceCommand(CommandInterface.Alliance + verb)
{
    public AllianceChat()
        : this(WireWords.Chat, ChatDisplayType.Regular)
    {
    }

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        string said = call.Parameters.Text(WireWords.Chat);
        bool isAlert = display == ChatDisplayType.Alert;
        var task = new ChatMessageTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, said, alliance.GetUniqueId(), isAlert);
        return Do(task, () => Say(call, player, alliance, said, display));
    }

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
    private static readonly NotificationParser parser = new();

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        long id = call.Parameters.Long(WireWords.NotificationId);
        // The inbox knows its tabs only of what has come since it was opened.
        player.notifications.ForEach(one => one.category = parser.GetCategory(one));
        Notification report = Known(player.notifications.Find(one => one.Id == id), "report");
        var said = new JsonData { ["id"] = id };
        for (int i = 0; i < report.Count; i++)
            said[report[i]] = report.GetData(report[i]);
        return Do(
            new AllianceChatNotificationTask(report),
            () => AllianceChat.Say(call, player, alliance, said.ToJson(), ChatDisplayType.System));
    }
}

/// <summary>Tells what was said in the alliance before.</summary>
public sealed class AllianceChatPoll() : AllianceCommand(CommandInterface.Alliance + WireWords.ChatPoll)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance) => ServerReply.Success(
        ChatRooms.Poll(call.Store, alliance.Channel, call.Parameters.Long(WireWords.LastId), call.Parameters.Int(WireWords.Limit)));
}

/// <summary>Says something to everyone in a realm.</summary>
public sealed class RealmChat : PlayerCommand
{
    public override string Path => CommandInterface.Realm + WireWords.Chat;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long realm = call.Parameters.Long(WireWords.RealmUid);
        string said = call.Parameters.Text(WireWords.Chat);
        if (Realms.Read(call.Store, realm) == null)
            return ServerReply.Failure(Error.LookupNotFound, $"There is no realm {realm}.");
        return Do(
            new ChatMessageTask(ChatRoomType.Realm, ChatDisplayRoomType.HomeRealm, said, realm),
            () => ChatRooms.Say(
                call.Store, call.World.Design, ChatRooms.OfRealm(realm), ChatRooms.Write(player, said, ChatDisplayType.Regular)));
    }
}

/// <summary>Tells what was said in a realm before.</summary>
public sealed class RealmChatPoll : CommandHandler
{
    public override string Path => CommandInterface.Realm + WireWords.ChatPoll;

    public override ServerReply Handle(CommandCall call) => ServerReply.Success(ChatRooms.Poll(
        call.Store, ChatRooms.OfRealm(call.Parameters.Long(WireWords.RealmUid)),
        call.Parameters.Long(WireWords.LastId), call.Parameters.Int(WireWords.Limit)));
}

/// <summary>Tells a line again. Nobody translates here, so it comes as it was written.</summary>
public sealed class ChannelTranslate : PlayerCommand
{
    public override string Path => CommandInterface.Channel + WireWords.Translate;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long channel = call.Parameters.Long(WireWords.ChannelUid);
        bool mayListen = channel == player.NetworkAlliance?.Channel || ChatRooms.IsOfRealm(channel);
        return mayListen && ChatRooms.Find(call.Store, channel, call.Parameters.Long(WireWords.ChatId)) is { } line
            ? ServerReply.Success(line)
            : OutOfStep("There is no such line.");
    }
}
