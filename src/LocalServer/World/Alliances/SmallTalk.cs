namespace Solvane.LocalServer.World;

/// <summary>
/// What players whom the server plays say in chats. They talk when somebody listens, less and less when nobody joins in, and answer those who do.
/// </summary>
internal static class SmallTalk
{
    /// <summary>The plan of saying something.</summary>
    public const string Skill = "/neighbour/talk";

    private const string Topic = "topic";
    private const string ListenerKey = "listener";

    /// <summary>When somebody was last known to follow a chat, and until when the next words are planned.</summary>
    private const string HeardTime = "heard_ts";
    private const string PlannedTime = "planned_ts";
    private const string AnswerTime = "answer_ts";

    private const string News = "region";
    private const string Reply = "answer";
    private const string AllianceReply = "alliance";
    private const string Hello = "hello";
    private const string Welcome = "welcome";
    private const string AlliesNews = "allies";

    /// <summary>Every so many lines somebody tells what has really happened.</summary>
    private const int LinesUntilTruth = 3;

    private const int ShortestPause = 150;

    /// <summary>Allies have more to do than to talk.</summary>
    private const int ShortestPauseOfAllies = 900;
    private const int ShortestAnswer = 5;
    private const int LongestAnswer = 13;

    /// <summary>What was said before the first player came, so many seconds ago.</summary>
    private static readonly int[] before = [4100, 2300, 700];

    /// <summary>A player has opened the chat of their realm, or of their alliance.</summary>
    public static void Begin(StoreChange store, GameDesign design, long channel, long listener, long alliance = 0)
    {
        if (Neighbours.IsNeighbour(listener))
            return;
        if (ChatRooms.Open(store, channel)["last_id"].GetLong() == 0)
        {
            foreach (int seconds in before)
                Say(store, design, channel, NewsOf(alliance), listener, alliance, store.Now - seconds);
        }

        Note(store, channel, HeardTime);
        PlanNews(store, channel, listener, alliance);
    }

    /// <summary>Somebody has said something. One of those who hear it answers, unless one is about to. Nobody has an answer to a question.</summary>
    /// <param name="call">The player's command.</param>
    /// <param name="player">Who has spoken.</param>
    /// <param name="said">What they said.</param>
    /// <param name="channel">Where.</param>
    /// <param name="alliance">Whose chat it is; 0 for a realm's.</param>
    public static void Answer(CommandCall call, Player player, string said, long channel, long alliance = 0)
    {
        if (Neighbours.IsNeighbour(player.UniqueId))
            return;
        Note(call.Store, channel, HeardTime);
        string topic = alliance == 0 ? Reply : AllianceReply;
        if (Asks(said))
        {
            call.Store.Plans.Withdraw(player: 0, Skill, Order(topic, channel));
            return;
        }

        if (ChatRooms.Open(call.Store, channel)[AnswerTime].GetLong(warn: false) >= call.Store.Now)
            return;
        int seconds = AnswerSeconds(call.Store);
        Note(call.Store, channel, AnswerTime, seconds);
        Plan(call.Store, channel, topic, player.UniqueId, alliance, seconds);
    }

    /// <summary>Somebody writes to a neighbour in private, who answers the first of several messages, as long as none is a question.</summary>
    public static void WriteBack(CommandCall call, Player player, string said, long neighbour)
    {
        const string path = CommandInterface.Player + WireWords.Message;
        string address = $"{WireWords.TargetUid}={player.UniqueId}&";
        if (Asks(said))
        {
            call.Store.Plans.Withdraw(neighbour, path, address);
            return;
        }

        List<Message> known = Conversations.Find(player, neighbour)?.messages ?? [];
        if (Neighbours.IsNeighbour(player.UniqueId) || known.Exists(one => one.Sender == player.UniqueId && one.SentTime > call.Store.Now - LongestAnswer)
            || new Phrases(call.World.Design, known.Select(one => one.Content)).Choose(Reply, known.Count) is not { } words)
            return;
        string text = words[ChooseLanguage(call.Store, words, player.UniqueId)];
        call.Store.Plans.Add(
            call.Store.Now + AnswerSeconds(call.Store), neighbour, path, $"{address}{WireWords.Chat}={Uri.EscapeDataString(text)}");
    }

    /// <summary>A new member is greeted by the others, or greets them.</summary>
    public static void Greet(StoreChange store, Player newcomer, Alliance alliance)
    {
        long uid = alliance.GetUniqueId();
        if (!Neighbours.IsNeighbour(newcomer.UniqueId))
            Plan(store, alliance.Channel, Welcome, newcomer.UniqueId, uid, seconds: 12);
        else if (AllianceRegister.FindListeners(store, uid) is [var listener, ..])
            Plan(store, alliance.Channel, Hello, listener, uid, seconds: 6, speaker: newcomer.UniqueId);
    }

    /// <summary>A neighbour says what they have planned.</summary>
    public static ServerReply Speak(CommandCall call)
    {
        (string topic, long channel) = (call.Parameters.Text(Topic), call.Parameters.Long(WireWords.ChannelUid));
        (long listener, long alliance) = (call.Parameters.Long(ListenerKey), call.Parameters.Long(WireWords.AllianceUid));
        Say(call.Store, call.World.Design, channel, topic, listener, alliance, call.Store.Now, call.Player);
        if (topic == NewsOf(alliance))
            PlanNews(call.Store, channel, listener, alliance);
        return ServerReply.Success();
    }

    /// <summary>The longer nobody has joined in, the longer is the silence.</summary>
    private static void PlanNews(StoreChange store, long channel, long listener, long alliance)
    {
        JsonData room = ChatRooms.Open(store, channel);
        if (room[PlannedTime].GetLong(warn: false) > store.Now)
            return;
        int shortest = alliance == 0 ? ShortestPause : ShortestPauseOfAllies;
        int seconds = (int)Math.Max(shortest, (store.Now - room[HeardTime].GetLong(warn: false)) / 2);
        Note(store, channel, PlannedTime, seconds);
        Plan(store, channel, NewsOf(alliance), listener, alliance, seconds);
    }

    private static string NewsOf(long alliance) => alliance == 0 ? News : AlliesNews;

    private static void Plan(StoreChange store, long channel, string topic, long listener, long alliance, int seconds, long speaker = 0) => store.Plans.Add(
        store.Now + seconds, speaker, Skill,
        $"{Order(topic, channel)}{ListenerKey}={listener}&{WireWords.AllianceUid}={alliance}");

    /// <summary>How a plan begins that concerns a chat.</summary>
    private static string Order(string topic, long channel) => $"{Topic}={topic}&{WireWords.ChannelUid}={channel}&";

    /// <summary>Small talk never fits a question, in whichever script it is written.</summary>
    private static bool Asks(string said) => said.AsSpan().IndexOfAny('?', '？', '؟') >= 0;

    private static void Note(StoreChange store, long channel, string what, int seconds = 0)
    {
        JsonData room = ChatRooms.Open(store, channel);
        room[what] = store.Now + seconds;
        ChatRooms.Keep(store, channel, room);
    }

    private static void Say(
        StoreChange store, GameDesign design, long channel, string topic, long listener, long alliance, long time, long speaker = 0)
    {
        JsonData room = ChatRooms.Open(store, channel);
        long number = room["last_id"].GetLong();
        if (FindSpeaker(store, channel, alliance, speaker, number) is not { } neighbour)
            return;
        var phrases = new Phrases(design, room[WireWords.Chat]!.Items.Select(one => one![WireWords.Content].GetString(warn: false) ?? ""));
        IEnumerable<Truth>? truths = topic == NewsOf(alliance) && number % LinesUntilTruth == LinesUntilTruth - 1
            ? Gossip.Find(store, design, neighbour, isAmongAllies: alliance > 0)
            : null;
        // Whoever comes from one alliance to the next does not read the same again.
        if (phrases.Choose(topic, number + alliance, truths) is not { } words)
            return;
        string language = ChooseLanguage(store, words, listener);
        var line = new Chat("chat", "chat")
        {
            Sender = (long)neighbour[WireWords.Uid],
            SenderName = neighbour.GetPlayerName(),
            Icon = neighbour.GetPortrait(),
            AllianceUid = Math.Max(0, neighbour.GetAlliance()),
            AllianceTag = neighbour["_alliance_tag"].GetString(warn: false),
            AllianceRankSubtype = neighbour.GetAllianceRank(),
            SentTime = time,
            Content = words[language],
            Language = language,
        };
        line.Translations.AddRange(words.Where(one => one.Key != language).Select(one =>
            new Translation("translation", "translation") { Language = one.Key, Content = one.Value }));
        ChatRooms.Say(
            store, design, channel, line, alliance == 0 ? null : AllianceRegister.FindListeners(store, alliance).ToHashSet());
    }

    /// <summary>Not all of them type equally fast.</summary>
    private static int AnswerSeconds(StoreChange store) => ShortestAnswer + (int)(store.Now % (LongestAnswer - ShortestAnswer + 1));

    /// <summary>They speak the language of whoever listens; others read a translation.</summary>
    private static string ChooseLanguage(StoreChange store, IReadOnlyDictionary<string, string> words, long listener) =>
        PlayerLanguages.Get(store, listener) is { } own && words.ContainsKey(own) ? own : words.Keys.First();

    private static JsonData? FindSpeaker(StoreChange store, long channel, long alliance, long speaker, long number)
    {
        if (speaker > 0)
            return store.Documents.Read(WireWords.Player, speaker);
        if (alliance > 0)
        {
            List<long> allies = AllianceRegister.FindNeighbours(store, alliance);
            return allies.Count == 0 ? null : store.Documents.Read(WireWords.Player, allies[(int)(number % allies.Count)]);
        }

        List<long> neighbours = store.Documents.FindFrom(WireWords.Player, PlayerTable.FirstServed);
        // A step that shares no divisor with most numbers of neighbours lets everyone have a say.
        JsonData? chosen = neighbours.Count == 0 ? null : store.Documents.Read(WireWords.Player, neighbours[(int)(number * 7 % neighbours.Count)]);
        return chosen != null && ChatRooms.OfRealm(chosen.GetRealm()) == channel ? chosen : null;
    }
}
