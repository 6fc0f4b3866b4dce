namespace Solvane.LocalServer.World;

/// <summary>What is said in realms and alliances. Each channel keeps its last lines.</summary>
internal static class ChatRooms
{
    private const string Kind = "channel";
    private const int Room = 100;

    /// <summary>Realms need no record of their channel, as its number follows from theirs. Clients take numbers below 2^31 only.</summary>
    private const long FirstOfRealms = 1_000_000_000;

    public static long OfRealm(long realm) => FirstOfRealms + realm;

    public static bool IsOfRealm(long channel) => channel > FirstOfRealms;

    /// <summary>A line as a player says it. How it is shown is for the server to decide.</summary>
    public static Chat Write(Player player, string content, ChatDisplayType display) => new("chat", "chat")
    {
        Sender = player.UniqueId,
        SenderName = player.GetDisplayName(),
        Admin = player.Admin,
        Icon = player.GetHero()?.Icon ?? 0,
        VipLevel = player.GetDisplayVipLevel(),
        RealmUid = player.GetRealmUid(),
        HomeRealmUid = player.GetHomeRealmUid(),
        AllianceUid = player.HasAlliance() ? player.GetAllianceUid() : 0,
        AllianceTag = player.NetworkAlliance?.Tag,
        AllianceFaction = player.NetworkAlliance?.Faction ?? 0,
        AllianceRankSubtype = player.AllianceRank?.subtype,
        TitleSubtype = player.Title?.subtype,
        Capturable = player.GetHome()?.Capturable,
        Language = player.Language,
        Content = content,
        Display = display,
    };

    /// <summary>Adds a line and brings it to everyone who listens; returns what its sender must know of it.</summary>
    public static JsonData Say(StoreChange store, GameDesign design, long channel, Chat line, IReadOnlySet<long>? only = null)
    {
        JsonData room = store.Documents.Read(Kind, channel) ?? new JsonData { ["last_id"] = 0, [WireWords.Chat] = JsonData.NewArray() };
        line.Id = room["last_id"].GetLong() + 1;
        line.SentTime = store.Now;
        JsonData chat = design.Writer.Write(line);
        room["last_id"] = line.Id;
        room[WireWords.Chat] = JsonData.NewArray(room[WireWords.Chat]!.Items.Append(chat).TakeLast(Room));
        store.Documents.Write(Kind, channel, room);
        store.Pushes.ToChannel(channel, chat, only);
        return new JsonData { [WireWords.Content] = line.Content, [WireWords.Id] = line.Id };
    }

    /// <summary>The last lines after a given one.</summary>
    public static JsonData Poll(StoreChange store, long channel, long lastId, int limit) => new()
    {
        [WireWords.Chat] = JsonData.NewArray(Lines(store, channel).Where(one => (long)one!["id"] > lastId).TakeLast(Math.Max(0, limit))),
        [WireWords.Uid] = channel,
    };

    public static JsonData? Find(StoreChange store, long channel, long id) =>
        Lines(store, channel).FirstOrDefault(one => (long)one!["id"] == id);

    private static IEnumerable<JsonData?> Lines(StoreChange store, long channel) =>
        store.Documents.Read(Kind, channel)?[WireWords.Chat]?.Items ?? [];
}
