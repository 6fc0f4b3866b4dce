namespace Solvane.LocalServer.World;

/// <summary>
/// What players whom the server plays say in chats. They talk when somebody listens, less and less when nobody
/// joins in, and answer those who do.
/// </summary>
internal static class SmallTalk
{
    /// <summary>The plan of saying something.</summary>
    public const string Skill = "/neighbour/talk";

    private const string LetterPath = CommandInterface.Player + WireWords.Message;

    private const string Topic = "topic";
    private const string ListenerKey = "listener";

    /// <summary>When somebody was last known to follow a chat, and until when the next words are planned.</summary>
    private const string HeardTime = "heard_ts";
    private const string PlannedTime = "planned_ts";
    private const string AnswerTime = "answer_ts";
    private const string ShrugTime = "shrug_ts";

    private const string News = "region";
    private const string Reply = "answer";
    private const string Shrug = "question";
    private const string AllianceReply = "alliance";
    private const string Hello = "hello";
    private const string Welcome = "welcome";
    private const string AlliesNews = "allies";

    /// <summary>Every so many lines somebody tells what has really happened.</summary>
    private const int LinesUntilTruth = 4;

    private const int ShortestPause = 240;

    /// <summary>Allies have more to do than to talk.</summary>
    private const int ShortestPauseOfAllies = 900;
    private const int PauseOfShrugs = 3600;
    private const int ShortestAnswer = 5;
    private const int LongestAnswer = 13;

    /// <summary>What was said before the first player came, so many seconds ago.</summary>
    private static readonly int[] before = [4100, 2300, 700];

    /// <summary>A player has opened the chat of their realm, or of their alliance.</summary>
    public static void Begin(StoreChange store, GameDesign design, ChatCircle circle)
    {
        if (Neighbours.IsNeighbour(circle.Listener))
            return;
        if (ChatRooms.Open(store, circle.Channel)["last_id"].GetLong() == 0)
        {
            foreach (int seconds in before)
                Say(store, design, circle, NewsOf(circle), store.Now - seconds);
        }

        Note(store, circle, HeardTime);
        PlanNews(store, circle);
    }

    /// <summary>
    /// Somebody has said something. One of those who hear it answers, unless one is about to. Nobody has an answer to a question,
    /// but in the realm's chat somebody says so, now and then: a newcomer who asks something should not think that nobody is there.
    /// </summary>
    /// <param name="store">Keeps the chat.</param>
    /// <param name="circle">Where it was said; whoever has spoken listens now.</param>
    /// <param name="said">What they said.</param>
    public static void Answer(StoreChange store, ChatCircle circle, string said)
    {
        if (Neighbours.IsNeighbour(circle.Listener))
            return;
        Note(store, circle, HeardTime);
        string topic = circle.IsAmongAllies ? AllianceReply : Reply;
        if (Asks(said))
        {
            store.Plans.Withdraw(player: 0, Skill, Order(topic, circle));
            if (circle.IsAmongAllies || IsBefore(ShrugTime))
                return;
            Note(store, circle, ShrugTime, PauseOfShrugs);
            topic = Shrug;
        }
        else if (IsBefore(AnswerTime))
        {
            return;
        }

        int seconds = AnswerSeconds(store);
        Note(store, circle, AnswerTime, seconds);
        Plan(store, circle, topic, seconds);

        bool IsBefore(string time) => ChatRooms.Open(store, circle.Channel)[time].GetLong(warn: false) >= store.Now;
    }

    /// <summary>
    /// Somebody writes to a neighbour in private, who answers the first of several messages, as long as none is a question.
    /// </summary>
    public static void WriteBack(CommandCall call, Player player, string said, long neighbour)
    {
        if (Asks(said))
        {
            call.Store.Plans.Withdraw(neighbour, LetterPath, AddressOf(player.UniqueId));
            return;
        }

        List<Message> known = Conversations.Find(player, neighbour)?.messages ?? [];
        if (!Neighbours.IsNeighbour(player.UniqueId)
            && !known.Exists(one => one.Sender == player.UniqueId && one.SentTime > call.Store.Now - LongestAnswer))
            PlanLetter(call.Store, call.World.Design, neighbour, player.UniqueId, Reply, known);
    }

    /// <summary>A neighbour who is visited writes to a player of their own accord, but not twice a day.</summary>
    public static void Write(StoreChange store, GameDesign design, Player neighbour, long player, string topic)
    {
        List<Message> known = Conversations.Find(neighbour, player)?.messages ?? [];
        if (!known.Exists(one => one.Sender == neighbour.UniqueId && one.SentTime > store.Now - CommonTimeUtils.SecondsPerDay))
            PlanLetter(store, design, neighbour.UniqueId, player, topic, known);
    }

    /// <summary>A new member is greeted by the others, or greets them.</summary>
    public static void Greet(StoreChange store, Player newcomer, Alliance alliance)
    {
        long uid = alliance.GetUniqueId();
        if (!Neighbours.IsNeighbour(newcomer.UniqueId))
            Plan(store, new ChatCircle(alliance.Channel, newcomer.UniqueId, uid), Welcome, seconds: 12);
        else if (AllianceRegister.FindListeners(store, uid) is [var listener, ..])
            Plan(store, new ChatCircle(alliance.Channel, listener, uid), Hello, seconds: 6, speaker: newcomer.UniqueId);
    }

    /// <summary>A neighbour says what they have planned.</summary>
    public static ServerReply Speak(CommandCall call)
    {
        FormParameters plan = call.Parameters;
        string topic = plan.Text(Topic);
        var circle = new ChatCircle(plan.Long(WireWords.ChannelUid), plan.Long(ListenerKey), plan.Long(WireWords.AllianceUid));
        Say(call.Store, call.World.Design, circle, topic, call.Store.Now, call.Player);
        if (topic == NewsOf(circle))
            PlanNews(call.Store, circle);
        return ServerReply.Success();
    }

    /// <summary>The longer nobody has joined in, the longer is the silence.</summary>
    private static void PlanNews(StoreChange store, ChatCircle circle)
    {
        JsonData room = ChatRooms.Open(store, circle.Channel);
        if (room[PlannedTime].GetLong(warn: false) > store.Now)
            return;
        int shortest = circle.IsAmongAllies ? ShortestPauseOfAllies : ShortestPause;
        int seconds = (int)Math.Max(shortest, (store.Now - room[HeardTime].GetLong(warn: false)) / 2);
        // Nobody talks by the clock.
        seconds += new Random((int)store.Now).Next(seconds);
        Note(store, circle, PlannedTime, seconds);
        Plan(store, circle, NewsOf(circle), seconds);
    }

    /// <param name="store">Keeps the plan.</param>
    /// <param name="design">Has the words.</param>
    /// <param name="neighbour">Who writes.</param>
    /// <param name="reader">Whose language it is.</param>
    /// <param name="topic">What it is about.</param>
    /// <param name="known">What the two have written before.</param>
    private static void PlanLetter(StoreChange store, GameDesign design, long neighbour, long reader, string topic, List<Message> known)
    {
        if (new Phrases(design, known.Select(one => one.Content)).Choose(topic, neighbour + known.Count) is not { } words)
            return;
        string text = words[ChooseLanguage(store, words, reader)];
        // Several marches can arrive at once.
        store.Plans.Withdraw(neighbour, LetterPath, AddressOf(reader));
        store.Plans.Add(store.Now + AnswerSeconds(store), neighbour, LetterPath,
            $"{AddressOf(reader)}{WireWords.Chat}={Uri.EscapeDataString(text)}");
    }

    private static string AddressOf(long reader) => $"{WireWords.TargetUid}={reader}&";

    private static string NewsOf(ChatCircle circle) => circle.IsAmongAllies ? AlliesNews : News;

    private static void Plan(StoreChange store, ChatCircle circle, string topic, int seconds, long speaker = 0) => store.Plans.Add(
        store.Now + seconds, speaker, Skill,
        $"{Order(topic, circle)}{ListenerKey}={circle.Listener}&{WireWords.AllianceUid}={circle.Alliance}");

    /// <summary>How a plan begins that concerns a chat.</summary>
    private static string Order(string topic, ChatCircle circle) => $"{Topic}={topic}&{WireWords.ChannelUid}={circle.Channel}&";

    /// <summary>Small talk never fits a question, in whichever script it is written.</summary>
    private static bool Asks(string said) => said.AsSpan().IndexOfAny('?', '？', '؟') >= 0;

    private static void Note(StoreChange store, ChatCircle circle, string what, int seconds = 0)
    {
        JsonData room = ChatRooms.Open(store, circle.Channel);
        room[what] = store.Now + seconds;
        ChatRooms.Keep(store, circle.Channel, room);
    }

    private static void Say(StoreChange store, GameDesign design, ChatCircle circle, string topic, long time, long speaker = 0)
    {
        JsonData room = ChatRooms.Open(store, circle.Channel);
        long number = room["last_id"].GetLong();
        if ((speaker > 0 ? store.Documents.Read(WireWords.Player, speaker) : ChooseSpeaker(store, circle, number)) is not { } neighbour)
            return;
        var phrases = new Phrases(design, room[WireWords.Chat]!.Items.Select(one => one![WireWords.Content].GetString(warn: false) ?? ""));
        IEnumerable<Truth>? truths = topic == NewsOf(circle) && number % LinesUntilTruth == LinesUntilTruth - 1
            ? Gossip.Find(store, design, neighbour, circle.IsAmongAllies)
            : null;
        // A player who comes from one alliance to the next does not read the same again.
        if (phrases.Choose(topic, number + circle.Alliance, truths) is not { } words)
            return;
        // Most of what is said is nobody's own plan.
        Neighbours.NoteDeed(store, (long)neighbour[WireWords.Uid], time);
        ChatRooms.Say(
            store, design, circle.Channel, Write(neighbour, words, ChooseLanguage(store, words, circle.Listener), time),
            circle.IsAmongAllies ? AllianceRegister.FindListeners(store, circle.Alliance).ToHashSet() : null);
    }

    /// <summary>A chat's line by a neighbour, with its translations.</summary>
    private static Chat Write(JsonData neighbour, IReadOnlyDictionary<string, string> words, string language, long time)
    {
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
        return line;
    }

    /// <summary>Not all of them type equally fast.</summary>
    private static int AnswerSeconds(StoreChange store) => ShortestAnswer + (int)(store.Now % (LongestAnswer - ShortestAnswer + 1));

    /// <summary>Neighbours speak the language of the listener; others read a translation.</summary>
    private static string ChooseLanguage(StoreChange store, IReadOnlyDictionary<string, string> words, long listener) =>
        PlayerLanguages.Get(store, listener) is { } own && words.ContainsKey(own) ? own : words.Keys.First();

    /// <summary>One after the other, by the number of the line.</summary>
    private static JsonData? ChooseSpeaker(StoreChange store, ChatCircle circle, long number)
    {
        if (circle.IsAmongAllies)
        {
            List<long> allies = AllianceRegister.FindNeighbours(store, circle.Alliance);
            return allies.Count == 0 ? null : store.Documents.Read(WireWords.Player, allies[(int)(number % allies.Count)]);
        }

        List<long> neighbours = store.Documents.FindFrom(WireWords.Player, PlayerTable.FirstServed);
        // A step that shares no divisor with most numbers of neighbours lets everyone have a say.
        JsonData? chosen = neighbours.Count == 0
            ? null
            : store.Documents.Read(WireWords.Player, neighbours[(int)(number * 7 % neighbours.Count)]);
        return chosen != null && ChatRooms.OfRealm(chosen.GetRealm()) == circle.Channel ? chosen : null;
    }
}
