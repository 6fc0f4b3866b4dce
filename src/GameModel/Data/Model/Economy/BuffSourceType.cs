/*
 * Tells where a buff comes from; buffs match only when they share it.
 */
namespace Solvane.GameModel.Data;

public enum BuffSourceType
{
    Test = 0,
    Item = 1,
    Research = 2,
    Nuke = 3,
    Capturable = 4,
    RealmWar = 5,
    Alliance = 6,
    Tutorial = 7,
    Admin = 99,
}
