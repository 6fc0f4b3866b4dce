/*
 * Lets callers look up grid data by tile coordinates; the answer may be null.
 */
namespace Solvane.ClientCore.WorldMap;

public interface IRealmCache
{
    RealmGridData? GetGridDataFromTile(int tileX, int tileY);
}
