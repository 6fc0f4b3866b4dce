/*
 * Records a session from start to end, with the power, levels and alliance that go with it, and
 * counts of chat messages, help and donated items.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("session", Runtime = typeof(Session))]
public partial class SessionMold : JsonGameMold
{
    [Key] public string? agent;
    [Key] public string? alliance_rank_subtype;
    [Key(Lenient)] public long id;
    [Key(Lenient)] public long alliance_territory;
    [Key(Lenient)] public long alliance_uid;
    [Key(Lenient)] public long alliance_power;
    [Key(Lenient)] public long power;
    [Key] public int core_level;
    [Key] public int vip_level;
    [Key] public int platform;
    [Key] public int realm_chat_sent;
    [Key] public int alliance_chat_sent;
    [Key] public int messages_sent;
    [Key] public int help_sent;
    [Key] public int items_donated;
    [Key] public int hero_status;
    /// <summary>
    /// A bare int, like hero_status and platform, so the type itself does not restrict which
    /// numbers it can hold.
    /// </summary>
    [Key] public int end_reason;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key(Lenient | Quiet)] public long start_ts;
}
