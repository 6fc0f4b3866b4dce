namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("blocked_players")] public readonly List<BlockedPlayer> blockedPlayers = [];
    [From("conversations")] public readonly List<Conversation> conversations = [];
    [From("preferences")] public readonly List<Preference> preferences = [];
    [From("devices")] public readonly List<Device> devices = [];
    [From("notifications")] public readonly List<Notification> notifications = [];
    public readonly UniqueIdObject allianceUID = new();
    [From("alliance_join_ts")] public long AllianceJoinTime { get; set; }
    [From("alliance_rank")] public AllianceRank? AllianceRank { get; set; }
    [From("_alliance")] public Alliance? NetworkAlliance { get; set; }
}
