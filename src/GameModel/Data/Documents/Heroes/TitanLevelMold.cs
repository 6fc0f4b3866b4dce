/*
 * Describes one titan level: the xp it requires and the power, abilities, attributes and stats
 * that come with it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan_level", Runtime = typeof(TitanLevel))]
public partial class TitanLevelMold : ServerGameMold
{
    [Key(Lenient)] public long xp_required;
    [Key] public int power;
    [Key] public TitanAbilityMold[]? abilities;
    [Key] public AttributeMold[]? attributes;
    [Key] public StatMold[]? stats;
}
