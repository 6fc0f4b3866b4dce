/*
 * Holds the data of a war between realms: its time span, the realms that take part, the subtypes
 * that are active for a while, and what goes with winning. IsActive counts StartTime as inside the
 * war and EndTime as outside. GetActiveSubtype measures from StartTime, and GetWinningRealm
 * compares the points in assignedRealms.
 */
namespace Solvane.GameModel.Data;

public partial class RealmWar : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("start_ts")] public long StartTime { get; set; }
    [From("end_ts")] public long EndTime { get; set; }
    [From("assigned_realms")] public readonly List<AssignedRealm> assignedRealms = [];
    /// <summary>
    /// Until this is set, IsWinner is false even for the realm that leads on points.
    /// </summary>
    [From("resolved")] public bool Resolved { get; set; }
    [From("active_subtypes")] public readonly List<ActiveSubtype> activeSubtypes = [];
    [From("winner_overwrite_uid")] public long WinnerOverwriteUid { get; set; }
    [From("winner_buffs")] public readonly List<Buff> winnerBuffs = [];
    [From("_winner_overwrite")] public Overwrite? winnerOverwrite;
    [From("winner_item_subtype")] public string? WinnerItemSubtype { get; set; }
    [From("winner_item_quantity")] public int WinnerItemQuantity { get; set; }
    [From("winner_item_duration")] public long WinnerItemDuration { get; set; }
}
