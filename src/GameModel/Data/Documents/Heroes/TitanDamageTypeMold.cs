/*
 * Names a damage type that titans and their ability effects refer to.
 */
namespace Solvane.GameModel.Data;

[Document("titan_damage_type", Runtime = typeof(TitanDamageType))]
public partial class TitanDamageTypeMold : ServerGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
