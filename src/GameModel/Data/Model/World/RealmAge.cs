/*
 * Grades realms by age; 2 has no name, so a cast from 2 gives an unnamed value.
 */
namespace Solvane.GameModel.Data;

public enum RealmAge
{
    New = 0,
    Established = 1,
    Veteran = 3,
}
