/*
 * Selects the value that Unit.GetStatValue returns; a new member needs a case there, as it throws
 * for unmapped ones.
 */
namespace Solvane.GameModel.Data;

public enum UnitStatType
{
    Attack = 0,
    Defense = 1,
    Health = 2,
    Speed = 3,
    Power = 4,
    Load = 5,
}
