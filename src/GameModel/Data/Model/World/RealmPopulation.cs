/*
 * Grades how full a realm is, rising from Low, which Realm also uses for negative numbers.
 */
namespace Solvane.GameModel.Data;

public enum RealmPopulation
{
    Low = 0,
    Medium = 1,
    High = 2,
    VeryHigh = 3,
}
