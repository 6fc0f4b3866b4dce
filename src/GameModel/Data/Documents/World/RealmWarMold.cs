/*
 * Document of a war between assigned realms: its time span, whether it is resolved, and what the
 * winner receives.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("realm_war", Runtime = typeof(RealmWar))]
public partial class RealmWarMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key(Lenient | Quiet)] public long start_ts;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key] public AssignedRealmMold[]? assigned_realms;
    [Key] public bool resolved;
    [Key] public ActiveSubtypeMold[]? active_subtypes;
    [Key(Lenient | Quiet)] public long winner_overwrite_uid;
    [Key] public BuffMold[]? winner_buffs;
    /// <summary>
    /// Marked NotCloned, so do not rely on a clone having its own copy of the overwrite.
    /// </summary>
    [Key, NotCloned] public OverwriteMold? _winner_overwrite;
    /// <summary>
    /// The item reward is spread over flat fields; subtype, quantity and duration belong together.
    /// </summary>
    [Key(Lenient | Quiet)] public string? winner_item_subtype;
    [Key(Lenient | Quiet)] public int winner_item_quantity;
    [Key(Lenient | Quiet)] public long winner_item_duration;
}
