/*
 * Tracks a trial's progress toward a maximum, its claimed flag and its reward, and exposes its
 * name and target subtype through two interfaces.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("trial", Runtime = typeof(Trial))]
public partial class TrialMold : JsonGameMold, INameable, IDataTarget
{
    [Key] public string? name;
    [Key] public bool claimed;
    /// <summary>
    /// Progress and its maximum share the same type and Key option, so change them together.
    /// </summary>
    [Key(Narrow)] public long progress;
    [Key(Narrow)] public long max_progress;
    [Key] public int source;
    [Key] public bool reset_progress;
    [Key] public RewardMold? reward;
    [Key] public bool allow_double;
    [Key] public bool alliance;
    [Key] public bool primary_realm;
    [Key(Lenient | Quiet)] public string? target_race;
    [Key] public CacheMold? cache;
    [Key(Lenient | Quiet)] public string? target_subtype;
    [Key] public bool contribute_to_claimed;
    [Key] public int priority;

    public string? GetName() => name;

    /// <summary>
    /// Null when no target subtype is set, so callers must allow for that.
    /// </summary>
    public string? GetTargetSubtype() => target_subtype;
}
