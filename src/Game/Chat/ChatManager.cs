namespace Solvane.Game.Chats;

/// <summary>
/// Keeps what is said in the player's realm and alliance, and tells windows of it and of private messages. Every line comes
/// through here, whoever has written it.
/// </summary>
public sealed class ChatManager : IChatManager
{
    private const int AllianceHistory = 50;
    private const string AllianceChannelSubtype = "alliance";

    /// <summary>One for each realm that the player has been in since the start.</summary>
    private readonly List<RealmChannelHandler> realmChannelInfo = [];
    private readonly HeardEvents heard = new();

    private RealmChannelHandler? activeRealmChannel;

    /// <summary>Comes with the next frame, to whoever was listening when the room was switched.</summary>
    public EventSlot<ChatRoomSwitchEventArgs> RoomChangedEvent { get; } = new();

    /// <summary>A new line; its channel is the sender.</summary>
    public EventSlot<ChatMessageEventArgs> ChatMessageEvent { get; } = new();

    /// <summary>What was said before has come; its channel is the sender.</summary>
    public EventSlot<ChatPollEventArgs> ChatPollEvent { get; } = new();

    public EventSlot<ChatTranslateEventArgs> ChatTranslateEvent { get; } = new();

    /// <summary>The server has the player's own private message.</summary>
    public EventSlot<MessageEventArgs> MessageEvent { get; } = new();

    /// <summary>Nothing of what was said in this room concerns the player any more.</summary>
    public EventSlot<ChatRoomType> ClearChatRoomEvent { get; } = new();

    public EventSlot<Conversation> IncomingConversationEvent { get; } = new();

    public EventSlot<Message> IncomingMessageEvent { get; } = new();

    /// <summary>Null until it is known where the player lives.</summary>
    public Channel? RealmChannel => activeRealmChannel?.Channel;

    /// <summary>The last one, when the player has left their alliance.</summary>
    public Channel? AllianceChannel { get; private set; }

    public ChatRoomType ActiveRoom { get; private set; } = ChatRoomType.Realm;

    /// <summary>Null without a session.</summary>
    public static ChatManager? Get() => SharedChatUtils.GetChatManager() as ChatManager;

    public static ChatRoomType GetActiveRoom() => Get()?.ActiveRoom ?? ChatRoomType.Realm;

    /// <summary>Whether the server has yet to tell what was said in the room.</summary>
    public static bool IsHistoryMissing(ChatRoomType room) => Get()?.GetChannel(room) is { IsPolled: false };

    public void Init()
    {
        if (!heard.IsEmpty || Player.GetCurrentPlayer() is not { } player || CorePlayerEvents.Get() is not { } hub)
            return;
        RoomChangedEvent.Add(OnChannelChangedEvent);
        heard.Add(hub.ChatEvent, OnChatEvent);
        heard.Add(hub.MessageEvent, OnMessageEvent);
        heard.Add(hub.AllianceEvent, OnAllianceEvent);
        heard.Add(hub.ConversationEvent, OnConversationEvents);
        heard.Add(hub.PlayerUpdateEvent, OnPlayerUpdate);
        heard.Add(CoreGameSession.Current?.NetProcessor.ChatEvents, OnNetworkChatEvent);
        UniqueIdObject realmId = player.realmUID;
        realmId.UniqueIdEvent += OnRealmChanged;
        heard.AtEnd(() => realmId.UniqueIdEvent -= OnRealmChanged);
        TcpConnectionStateHandler? link = GameClient.GetManager()?.GetNetworkHandler()?.GetConnectionStateHandler();
        link?.StateChangeEvent += OnLinkChanged;
        heard.AtEnd(() => link?.StateChangeEvent -= OnLinkChanged);
        Setup(player);
    }

    public void Dispose()
    {
        realmChannelInfo.ForEach(one => one.Leave());
        AllianceChannel?.Unsubscribe();
        RoomChangedEvent.Clear();
        heard.End();
    }

    public string GetContentForLanguage(IMessage message, string language) =>
        SharedChatLanguageUtils.GetContentForLanguage(language, message);

    /// <summary>Null for private messages, which have none.</summary>
    public Channel? GetChannel(ChatRoomType room) => room switch
    {
        ChatRoomType.Realm => RealmChannel,
        ChatRoomType.Alliance => AllianceChannel,
        _ => null,
    };

    public void SetActiveRoom(ChatRoomType room)
    {
        DoFireRoomChangedEvent(this, ChatUtils.SwitchTo(room));
        ActiveRoom = room;
    }

    /// <summary>Switches the room with the next frame.</summary>
    public void DoFireRoomChangedEvent(object? source, ChatRoomSwitchEventArgs args) => RoomChangedEvent.Post(source, args);

    /// <summary>Makes sure that the room's lines are heard.</summary>
    public void CreateChannel(ChatRoomType room)
    {
        if (room == ChatRoomType.Realm)
            OnRealmChanged();
        else if (room == ChatRoomType.Alliance)
            CreateAllianceChannel();
    }

    /// <summary>Goes to the chat of the realm that the player lives in now.</summary>
    public void OnRealmChanged()
    {
        if (Player.GetCurrentPlayer()?.realmUID is not { hasUniqueId: true } realm)
            return;
        if (activeRealmChannel != null && activeRealmChannel.RealmUid != realm.GetUniqueId())
        {
            activeRealmChannel.Leave();
            ClearChatRoomEvent.RaiseNow(this, ChatRoomType.Realm);
        }

        SetActiveRealmChannel(realm.GetUniqueId());
    }

    /// <summary>Whether the player has been in that realm before.</summary>
    public bool SetActiveRealmChannel(long realmUid)
    {
        RealmChannelHandler? known = realmChannelInfo.Find(one => one.RealmUid == realmUid);
        if (known == null)
            realmChannelInfo.Add(activeRealmChannel = new RealmChannelHandler(realmUid));
        else
            activeRealmChannel = known;
        activeRealmChannel.Enter();
        return known != null;
    }

    private void Setup(Player player)
    {
        SetActiveRoom(player.HasAlliance() ? ChatRoomType.Alliance : ChatRoomType.Realm);
        if (player.HasAlliance())
        {
            CreateAllianceChannel();
            PollAlliance();
        }

        OnRealmChanged();
    }

    private static void PollAlliance()
    {
        if (!new ChatPollTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, 0, AllianceHistory, -1).Execute())
            LogUtils.LogWarning("Failed to poll past alliance events");
    }

    /// <summary>What was said while the link was down has reached nobody here.</summary>
    private void OnLinkChanged(object? sender, TcpConnectionStateEventArgs args)
    {
        if (args.State != TcpConnectionState.Ready)
            return;
        activeRealmChannel?.Poll();
        if (AllianceChannel?.subscribed == true)
            PollAlliance();
    }

    private void CreateAllianceChannel()
    {
        if (Player.GetCurrentPlayer() is not { } player || !player.HasAlliance() || player.NetworkAlliance is not { } alliance)
            return;
        AllianceChannel ??= (Channel?)MoldManager.Get()?.GetMold<ChannelMold>(AllianceChannelSubtype);
        if (alliance.Channel == 0 || AllianceChannel == null)
        {
            LogUtils.LogError("Channel UID is 0 in ChatManager");
            return;
        }

        // A last line of the former alliance may have come after the player had left it.
        if (AllianceChannel.UniqueId != alliance.Channel)
            AllianceChannel.Forget();
        AllianceChannel.UniqueId = alliance.Channel;
        AllianceChannel.Subscribe();
    }

    private void OnChannelChangedEvent(object? sender, ChatRoomSwitchEventArgs args)
    {
        ActiveRoom = args.chatRoom.roomType;
        CreateChannel(ActiveRoom);
    }

    /// <summary>What others say. The player's own lines come with the server's answer, as it may have changed them.</summary>
    private void OnNetworkChatEvent(object? sender, NetworkChatEventArgs args)
    {
        if (Player.GetCurrentPlayer() is not { } player || args.chat.sender == player.UniqueId)
            return;
        if (RealmChannel is { } realm && realm.UniqueId == args.channelUid)
            AddChat(ChatRoomType.Realm, realm, (Chat)args.chat);
        else if (AllianceChannel is { } alliance && alliance.UniqueId == args.channelUid)
            AddChat(ChatRoomType.Alliance, alliance, (Chat)args.chat);
        // A last line of a region may come after the player has left it.
        else if (!realmChannelInfo.Exists(one => one.Channel?.UniqueId == args.channelUid))
            LogUtils.LogError(
                $"Received chat with unknown channel uid: {args.channelUid} realm channel: {RealmChannel?.UniqueId ?? -1} alliance channel: {AllianceChannel?.UniqueId ?? -1}");
    }

    private void AddChat(ChatRoomType room, Channel channel, Chat line)
    {
        // A line can come as news and with the history.
        if (line.Id > 0 && channel.UpdateChat(line))
            return;
        channel.AddChat(line);
        ChatMessageEvent.RaiseNow(channel, new ChatMessageEventArgs(line, ChatUtils.RoomOf(room, channel.UniqueId)));
    }

    private void OnChatEvent(object? sender, ChatEventArgs args)
    {
        if (args is ChatTranslateEventArgs translated)
        {
            Channel? of = new[] { RealmChannel, AllianceChannel }.FirstOrDefault(one => one?.UniqueId == translated.channelUid);
            if (translated.Chat is { } line)
                of?.UpdateChat(line);
            ChatTranslateEvent.RaiseNow(of, translated);
        }
        else if (FindChannel(args.chatRoom) is { } channel)
        {
            if (args is ChatMessageEventArgs said)
                AddChat(args.chatRoom.roomType, channel, said.Chat);
            else if (args is ChatPollEventArgs polled)
                TakeHistory(channel, polled);
        }
    }

    private void TakeHistory(Channel channel, ChatPollEventArgs polled)
    {
        // What was said after the link had come back may have been heard before what was missed.
        if (channel.isPolled && polled.ChatMessages.FirstOrDefault() is { } oldest && channel.chat.Exists(line => line.Id == oldest.Id))
        {
            // The player goes on reading where they are, and hears what they have missed.
            foreach (Chat missed in polled.ChatMessages.ExceptBy(channel.chat.Select(line => line.Id).ToArray(), line => line.Id))
                AddChat(polled.chatRoom.roomType, channel, missed);
            return;
        }

        // A line that was said right after the server had answered has been heard before the answer.
        long end = polled.ChatMessages.LastOrDefault()?.Id ?? 0;
        channel.SetPolled(polled.ChatMessages.Concat(channel.chat.Where(line => line.Id > end)));
        ChatPollEvent.RaiseNow(channel, polled);
    }

    /// <summary>Null when the answer is about a realm or an alliance that the player has left meanwhile.</summary>
    private Channel? FindChannel(ChatRoom room)
    {
        CreateChannel(room.roomType);
        bool isElsewhere = room.roomType == ChatRoomType.Realm && room.targetUid > 0 && room.targetUid != activeRealmChannel?.RealmUid;
        return !isElsewhere && GetChannel(room.roomType) is { } channel
            && (room.channelUid < 1 || room.channelUid == channel.UniqueId) ? channel : null;
    }

    private void OnMessageEvent(object? sender, MessageEventArgs args)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        Message sent = args.Message;
        player.conversations.Find(one =>
            SharedConversationExtensions.IsMatchingConversation(one, sent.Sender, sent.Target))?.AddMessage(sent);
        MessageEvent.RaiseNow(sender, args);
        AskPartner(sent.Target);
    }

    private void OnConversationEvents(object? sender, ConversationEventArgs args)
    {
        if (args is ConversationMessageEventArgs received)
        {
            IncomingMessageEvent.RaiseNow(sender, received.Message);
            AskPartner(received.Message.Sender);
        }
        else if (args is { EventType: ConversationEventType.New, Conversation: { } conversation })
        {
            IncomingConversationEvent.RaiseNow(sender, conversation);
        }
    }

    /// <summary>Fetches a player who may have another name or portrait than when somebody last wrote.</summary>
    private static void AskPartner(long uid) => Player.GetContainer(uid)?.ForcePlayerLookup();

    /// <summary>Whatever the server tells of somebody, their conversation shows it too.</summary>
    private static void OnPlayerUpdate(object? sender, PlayerUpdateEventArgs args)
    {
        if (args.Player is { } partner
            && Player.GetCurrentPlayer()?.conversations.Find(one => one.Target == partner.UniqueId) is { } conversation)
            PlayerMessageEventProcessor.SetConversationPlayerDetails(conversation, partner);
    }

    private void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        switch (args.EventType)
        {
            case AllianceEventType.Join or AllianceEventType.Create when Player.GetCurrentPlayer() is { } player:
                Setup(player);
                break;
            case AllianceEventType.Leave or AllianceEventType.Kicked:
                if (ActiveRoom == ChatRoomType.Alliance)
                    DoFireRoomChangedEvent(this, ChatUtils.SwitchTo(ChatRoomType.Realm));
                // The server has closed the channel by itself.
                AllianceChannel?.Forget();
                ClearChatRoomEvent.RaiseNow(this, ChatRoomType.Alliance);
                break;
        }
    }
}
