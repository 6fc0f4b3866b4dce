/*
 * Describes a mission with its category, rarity, reward, duration and completion time, and the
 * carriers assigned to it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("mission", Runtime = typeof(Mission))]
public partial class MissionMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key(Lenient | Quiet)] public long complete_ts;
    [Key] public MissionCategoryMold? category;
    [Key] public MissionRarityMold? rarity;
    [Key] public int duration;
    [Key] public RewardMold? reward;
    [Key(Lenient | Quiet)] public int min_core_level;
    [Key(Lenient | Quiet)] public int max_core_level;
    [Key(Lenient | Quiet)] public int carrier_xp;
    /// <summary>
    /// States a number of carriers, while the carriers array lists the assigned ones; nothing here
    /// keeps the two in step.
    /// </summary>
    [Key(Lenient | Quiet)] public int carriers_required;
    [Key(Lenient | Quiet)] public int carrier_level;
    [Key] public AssignedCarrierMold[]? carriers;
    [Key] public RaceMold? carrier_race;

    public string? GetName() => name;
}
