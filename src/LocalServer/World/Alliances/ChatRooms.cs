using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>What is said in realms and alliances. Each channel keeps its last lines.</summary>
internal static class ChatRooms
{
    public const string TitleGranted = "title_granted";
    public const string TitleRevoked = "title_revoked";

    private const string Kind = "channel";
    private const int Room = 100;

    /// <summary>
    /// How many of them may tell what has happened. Whoever calls one rally after the other must not push out what others have said.
    /// </summary>
    private const int RoomOfNews = 25;

    /// <summary>
    /// Of whoever has said more of them, the oldest make room, and not those of others. Who is blocked could still talk until nothing else
    /// is left.
    /// </summary>
    private const int RoomOfOne = 25;

    /// <summary>
    /// So many letters all lines have together. Reports of battles that members show are long, and the whole room is read with each line.
    /// </summary>
    private const int RoomOfLetters = 200_000;

    /// <summary>How many lines one player may say within how many seconds, and how many of them may be alerts.</summary>
    private const int MostLines = 5;
    private const int FloodSeconds = 10;
    public const int AlertSeconds = 60;

    /// <summary>Realms need no record of their channel, as its number follows from theirs. Clients take numbers below 2^31 only.</summary>
    private const long FirstOfRealms = 1_000_000_000;

    public static long OfRealm(long realm) => FirstOfRealms + realm;

    public static bool IsOfRealm(long channel) => channel > FirstOfRealms;

    /// <summary>
    /// A line as a player says it. It names no language, or readers would be offered a translation that nobody makes here.
    /// </summary>
    public static Chat Write(Player player, string content, ChatDisplayType display) => new("chat", "chat")
    {
        Sender = player.UniqueId,
        SenderName = player.GetDisplayName(),
        Admin = player.Admin,
        Icon = player.PlayerIcon,
        // A negative level is one whose time has run out.
        VipLevel = player.IsVipActive() ? player.GetDisplayVipLevel() : -player.GetDisplayVipLevel(),
        RealmUid = player.GetRealmUid(),
        HomeRealmUid = player.GetHomeRealmUid(),
        AllianceUid = player.HasAlliance() ? player.GetAllianceUid() : 0,
        AllianceTag = player.NetworkAlliance?.Tag,
        AllianceFaction = player.NetworkAlliance?.Faction ?? 0,
        AllianceRankSubtype = player.AllianceRank?.subtype,
        TitleSubtype = player.Title?.subtype,
        Capturable = player.GetHome()?.Capturable,
        Content = content,
        Display = display,
    };

    /// <summary>Somebody talks so much that others cannot read it. They have to wait a moment.</summary>
    public static bool IsFlooding(StoreChange store, long channel, long player, ChatDisplayType display)
    {
        JsonData?[] own = [.. Lines(store, channel).Where(json => SenderOf(json) == player)];
        return own.Count(json => (long)json!["sent_ts"] > store.Now - FloodSeconds) >= MostLines
            || (display == ChatDisplayType.Alert
                && own.Any(one => one!["display"].GetInt(warn: false) == (int)display && (long)one["sent_ts"] > store.Now - AlertSeconds));
    }

    /// <summary>Lets everyone who listens know what has happened, those included who have done it.</summary>
    /// <param name="store">Keeps it.</param>
    /// <param name="design">Writes it.</param>
    /// <param name="channel">Who hears of it.</param>
    /// <param name="actor">Who has done it.</param>
    /// <param name="news">Its source, and its values.</param>
    /// <param name="only">The players who may hear it; null for all.</param>
    public static void Announce(
        StoreChange store, GameDesign design, long channel, Player actor, JsonData news, IReadOnlySet<long>? only = null)
    {
        Chat line = Write(actor, news.ToJson(), ChatDisplayType.System);
        // Clients leave out what their own player has said.
        line.Sender = 0;
        Say(store, design, channel, line, only);
    }

    /// <summary>The same to an alliance.</summary>
    public static void Announce(StoreChange store, GameDesign design, Player member, JsonData news)
    {
        if (member.NetworkAlliance is { Channel: > 0 } alliance)
            Announce(store, design, alliance.Channel, member, news,
                AllianceRegister.FindListeners(store, alliance.GetUniqueId()).ToHashSet());
    }

    /// <summary>Somebody has got a title of the realm, or lost it.</summary>
    public static JsonData DescribeTitle(string news, Player target, string title, (long Uid, string? Name, string? Tag) alliance) => new()
    {
        [Source] = news, [TargetUid] = target.UniqueId, [TargetName] = target.GetDisplayName(), [TitleSubtype] = title,
        [AllianceUid] = alliance.Uid, [AllianceName] = alliance.Name, [AllianceTag] = alliance.Tag,
    };

    /// <summary>Adds a line and brings it to everyone who listens; returns what its sender must know of it.</summary>
    public static JsonData Say(StoreChange store, GameDesign design, long channel, Chat line, IReadOnlySet<long>? only = null)
    {
        JsonData room = Open(store, channel);
        line.Id = room["last_id"].GetLong() + 1;
        // What neighbours have said before anybody listened has its time.
        if (line.SentTime == 0)
            line.SentTime = store.Events.Moment;
        JsonData chat = design.Writer.Write(line);
        room["last_id"] = line.Id;
        room[WireWords.Chat] = JsonData.NewArray(MakeRoom([.. room[WireWords.Chat]!.Items, chat]));
        store.Documents.Write(Kind, channel, room);
        store.Pushes.ToChannel(channel, chat, only);
        return new JsonData { [WireWords.Content] = line.Content, [WireWords.Id] = line.Id };
    }

    /// <summary>The last lines after a given one.</summary>
    public static JsonData Poll(StoreChange store, long channel, long lastId, int limit) => new()
    {
        [WireWords.Chat] = JsonData.NewArray(Lines(store, channel).Where(json => (long)json!["id"] > lastId).TakeLast(Math.Max(0, limit))),
        [WireWords.Uid] = channel,
    };

    public static JsonData? Find(StoreChange store, long channel, long id) =>
        Lines(store, channel).FirstOrDefault(json => (long)json!["id"] == id);

    /// <summary>What is known of a channel: its lines, the number of the last one, and what others want to remember about it.</summary>
    public static JsonData Open(StoreChange store, long channel) =>
        store.Documents.Read(Kind, channel) ?? new JsonData { ["last_id"] = 0, [WireWords.Chat] = JsonData.NewArray() };

    public static void Keep(StoreChange store, long channel, JsonData room) => store.Documents.Write(Kind, channel, room);

    /// <summary>Lets go of the oldest lines, and before them of the oldest news.</summary>
    private static IEnumerable<JsonData?> MakeRoom(JsonData?[] lines)
    {
        int firstKept = lines.Index().Where(line => IsNews(line.Item)).TakeLast(RoomOfNews).FirstOrDefault().Index;
        List<JsonData?> kept = [.. lines.Where((line, index) => !IsNews(line) || index >= firstKept)];
        while (kept.Count > Room)
        {
            IGrouping<long, JsonData?> busiest = kept.GroupBy(SenderOf).MaxBy(one => one.Count())!;
            kept.Remove(busiest.Count() > RoomOfOne ? busiest.First() : kept[0]);
        }

        // The newest line stays, however long it is.
        while (kept.Count > 1 && kept.Sum(CountLetters) > RoomOfLetters)
            kept.Remove(kept.SkipLast(1).GroupBy(SenderOf).MaxBy(one => one.Sum(CountLetters))!.MaxBy(CountLetters));
        return kept;
    }

    /// <summary>Reports that a member shows to the others look like news, but somebody has said them.</summary>
    private static bool IsNews(JsonData? line) => SenderOf(line) < 1;

    private static long SenderOf(JsonData? line) => line!["sender"].GetLong(warn: false);

    private static int CountLetters(JsonData? line) => line![WireWords.Content].GetString(warn: false)?.Length ?? 0;

    private static IEnumerable<JsonData?> Lines(StoreChange store, long channel) =>
        store.Documents.Read(Kind, channel)?[WireWords.Chat]?.Items ?? [];
}
