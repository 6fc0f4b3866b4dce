/*
 * Describes a named overwrite: the periods when it applies, the realms, locations, sales and
 * battle chapters it targets, and the item costs it overrides.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("overwrite", Runtime = typeof(Overwrite))]
public partial class OverwriteMold : JsonGameMold, INameable
{
    [Key(Lenient)] public long uid;
    [Key] public string? name;
    [Key] public string? tag;
    /// <summary>
    /// An array, so one overwrite can have several separate periods, each with its own processed
    /// flags.
    /// </summary>
    [Key] public ActivePeriodMold[]? active_periods;
    [Key] public TargetLocationMold[]? target_locations;
    [Key] public TargetSaleMold[]? target_sales;
    [Key] public bool hidden;
    [Key] public ItemCostsOverrideMold[]? item_costs_overrides;
    [Key] public OverwriteRealmMold[]? overwrite_realms;
    [Key] public bool new_realm;
    [Key] public TargetBattleChapterMold[]? target_battle_chapters;
    [Key] public bool auto_spawned;

    public string? GetName() => name;
}
