/*
 * Records one session of play: when it ran, on what platform, the player's alliance and levels,
 * and how much was sent or donated. It is plain data without logic, and no property updates
 * another.
 */
namespace Solvane.GameModel.Data;

public partial class Session : GameData
{
    [From("start_ts")] public long StartTime { get; set; }
    [From("end_ts")] public long EndTime { get; set; }
    [From("agent")] public string Agent { get; set; } = "";
    [From("alliance_rank_subtype")] public string AllianceRankSubtype { get; set; } = "";
    [From("alliance_territory")] public long AllianceTerritory { get; set; }
    [From("alliance_uid")] public long AllianceUid { get; set; }
    [From("alliance_power")] public long AlliancePower { get; set; }
    [From("id")] public long Id { get; set; }
    [From("core_level")] public int CoreLevel { get; set; }
    /// <summary>
    /// A number stored with the session, not linked to the level that Player computes.
    /// </summary>
    [From("vip_level")] public int VipLevel { get; set; }
    [From("realm_chat_sent")] public int RealmChatSent { get; set; }
    [From("alliance_chat_sent")] public int AllianceChatSent { get; set; }
    [From("messages_sent")] public int MessagesSent { get; set; }
    [From("help_sent")] public int HelpSent { get; set; }
    [From("items_donated")] public int ItemsDonated { get; set; }
    [From("hero_status")] public int HeroStatus { get; set; }
    /// <summary>
    /// A bare number, so a value unknown to this client is kept as it came.
    /// </summary>
    [From("end_reason")] public int EndReason { get; set; }
    [From("platform")] public int Platform { get; set; }
}
