namespace Solvane.LocalServer.World;

/// <summary>What two players write to each other in private. Each has a copy, and may throw it away.</summary>
internal static class Conversations
{
    /// <summary>The plan of bringing an alert to somebody who is away.</summary>
    public const string Alert = "/alliance/alert";

    private const string Kind = "conversation";
    private const string Sender = "sender";
    private const string Sent = "message";

    public static Conversation? Find(Player player, long partner) => player.conversations.Find(one => one.Target == partner);

    /// <summary>The partner's last messages, as far as the player's client has not got them yet.</summary>
    public static Message[] FindUnheard(StoreChange store, long player, Conversation conversation)
    {
        int count = store.Events.Waiting(player, type: WireWords.PlayerMessage)
            .Count(one => (long)one.Data["message"]!["sender"] == conversation.Target);
        return [.. conversation.messages.Where(message => message.Sender == conversation.Target).TakeLast(count)];
    }

    /// <summary>Notes a message of the visited player, or for them.</summary>
    /// <param name="player">Whose copy it is.</param>
    /// <param name="partner">The other player's document.</param>
    /// <param name="message">What was written.</param>
    public static void Add(Player player, JsonData partner, Message message)
    {
        long uid = (long)partner[WireWords.Uid];
        if (Find(player, uid) is not { } conversation)
        {
            conversation = (Conversation)MoldManager.Get()!.GetMold<ConversationMold>(Kind)!;
            (conversation.Target, conversation.CreatedTime) = (uid, message.SentTime);
            ConversationRoom.Add(player, conversation);
        }

        Describe(player, conversation, partner);
        conversation.AddMessage(message);
        ConversationRoom.MakeRoom(player);
    }

    public static Message Write(StoreChange store, Player sender, long target, string said, bool isRead) => new("message", "message")
    {
        Sender = sender.UniqueId, Target = target, SentTime = store.Now, Content = said, Language = sender.Language, Read = isRead,
    };

    /// <summary>Brings a message to its reader, now or when they come.</summary>
    public static void Deliver(CommandCall call, Player sender, long target, string said)
    {
        JsonData partner = Introduce(sender);
        Message message = Write(call.Store, sender, target, said, isRead: false);
        call.VisitLater(target, reader => Receive(call.Store, call.World.Design, reader, partner, message));
    }

    /// <summary>
    /// Members of the alliance who are away do not see its chat. They find it among their messages, one after the other: to visit eighty at
    /// once would hold up everybody else.
    /// </summary>
    public static void ReachAway(CommandCall call, Player sender, string said)
    {
        long time = call.Store.Now;
        foreach (long member in AllianceRegister.FindListeners(call.Store, sender.GetAllianceUid()))
        {
            if (member == sender.UniqueId || call.World.IsPresent(member))
                continue;
            JsonData message = call.World.Design.Writer.Write(Write(call.Store, sender, member, said, isRead: false));
            call.Store.Plans.Add(time++, member, Alert, new JsonData { [Sender] = Introduce(sender), [Sent] = message }.ToJson());
        }
    }

    public static void BringAlert(GameWorld world, StoreChange store, Plan plan)
    {
        JsonData alert = JsonData.Parse(plan.Parameters)!;
        world.Visit(store, plan.Player, reader => Receive(
            store, world.Design, reader, alert[Sender]!, (Message)MoldManager.Get()!.MergeWithMold<MessageMold>(alert[Sent])!));
    }

    /// <summary>The visited player gets a message. Blocked players do not learn that theirs is not wanted.</summary>
    private static void Receive(StoreChange store, GameDesign design, Player reader, JsonData partner, Message message)
    {
        if (Player.IsTargetBlocked(reader, message.Sender))
            return;
        Add(reader, partner, message);
        store.Events.Add(reader.UniqueId, WireWords.PlayerMessage, new JsonData { [Sent] = design.Writer.Write(message) });
    }

    /// <summary>What a reader's copy tells of the sender.</summary>
    private static JsonData Introduce(Player sender) => new()
    {
        [WireWords.Uid] = sender.UniqueId, ["name"] = sender.Name, ["player_icon"] = sender.PlayerIcon,
        ["vip_points"] = sender.VipPoints, ["vip_expire_ts"] = sender.VipExpireTime,
    };

    /// <summary>Notes who the other player is by now.</summary>
    public static void Describe(Player player, Conversation conversation, JsonData partner)
    {
        (conversation.TargetName, conversation.TargetIcon) = (partner.GetPlayerName(), partner.GetPortrait());
        int vip = player.vipLevels.HighestLevel(level => level.PointsRequired <= partner["vip_points"].GetLong(warn: false));
        // A negative level is one whose time has run out.
        conversation.TargetVipLevel = partner["vip_expire_ts"].GetLong(warn: false) > TimerManager.GetServerTimeSeconds() ? vip : -vip;
    }
}
