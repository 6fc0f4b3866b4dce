/*
 * Works out how many grids fit along a side of a realm, given as a mold or as a realm, and lets a
 * list of tiles be searched by plain coordinates.
 */
namespace Solvane.GameModel.Data;

public static class RealmExtensions
{
    private const int DimensionWithoutRealm = 11;

    /// <summary>The number of grids along a side.</summary>
    public static int GetRealmGridDimension(this RealmMold? realm) => GetDimension(realm?.size);

    /// <inheritdoc cref="GetRealmGridDimension(RealmMold)"/>
    public static int GetRealmGridDimension(this Realm? realm) => GetDimension(realm?.Size);

    public static bool Contains(this List<RealmVectorStruct> list, int x, int y) => list.Contains(new RealmVectorStruct(x, y));

    /// <summary>
    /// The division drops the remainder: with a grid side of 10, a size of 95 gives 9. A null realm
    /// gives the fixed dimension, and a grid side of 0 gives 0 instead of a division by zero.
    /// </summary>
    private static int GetDimension(int? size) =>
        size == null ? DimensionWithoutRealm : SharedRealmDefines.GridSize is not 0 and var side ? size.Value / side : 0;
}
