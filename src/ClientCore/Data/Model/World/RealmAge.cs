/*
 * Grades realms by age; the numbers skip 2, so they are not consecutive.
 */
namespace Solvane.ClientCore.Data;

public enum RealmAge
{
    New = 0,
    Established = 1,
    Veteran = 3,
}
