/*
 * Tells the gear sets apart by fixed numbers, with Undefined as the default value.
 */
namespace Solvane.Game.Heroes;

public enum GearEquipmentSetType
{
    Undefined = 0,
    StormSurgeBonus = 1,
    NeuralStrikeBonus = 2,
    VanguardBonus = 3,
}
