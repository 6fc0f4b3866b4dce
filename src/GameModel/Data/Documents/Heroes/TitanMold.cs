/*
 * Holds a titan's xp, stamina and tier with its damage types, level table and synergies; progress
 * is kept as xp, with no level number beside it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan", Runtime = typeof(Titan))]
public partial class TitanMold : ServerGameMold, INameable
{
    [Key] public string? name;
    [Key(Lenient)] public long xp;
    [Key(Lenient)] public long stamina;
    [Key] public int tier;
    [Key] public TitanDamageTypeMold[]? damage_types;
    [Key] public TitanLevelMold[]? levels;
    [Key] public TitanSynergyMold[]? synergies;

    public string? GetName() => name;
}
