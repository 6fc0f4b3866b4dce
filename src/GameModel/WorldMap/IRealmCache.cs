/*
 * Finds grid data by tile coordinates; callers must expect null.
 */
namespace Solvane.GameModel.WorldMap;

public interface IRealmCache
{
    RealmGridData? GetGridDataFromTile(int tileX, int tileY);
}
