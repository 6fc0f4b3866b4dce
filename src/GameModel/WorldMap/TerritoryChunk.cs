/*
 * Keeps one grid's tiles in the flat, row-by-row array it is handed, without copying it. Reads and
 * writes turn column and row into an index and check that against the array's length. SetLocked
 * alone takes world coordinates and subtracts the grid's first tile to get the local ones.
 */
namespace Solvane.GameModel.WorldMap;

/// <summary>The territory of one grid.</summary>
public sealed class TerritoryChunk(int gridX, int gridY, TerritoryTile?[] territory)
{
    public readonly int gridX = gridX;
    public readonly int gridY = gridY;
    private readonly int size = SharedRealmDefines.GridSize;

    public int RelativeTileX => gridX * size;

    public int RelativeTileY => gridY * size;

    /// <param name="x">Counted from the grid's first tile, as is the other.</param>
    /// <param name="y">The row.</param>
    public TerritoryTile? GetTerritory(int x, int y) => GetTerritoryIndex(x, y) is var index && HasIndex(index) ? territory[index] : null;

    /// <inheritdoc cref="GetTerritory"/>
    public void SetTerritory(int x, int y, TerritoryTile? tile)
    {
        int index = GetTerritoryIndex(x, y);
        if (HasIndex(index))
            territory[index] = tile;
        else
            LogUtils.LogError($"Set Invalid index [index={index}, x={x}, y={y}]");
    }

    public TerritoryTile? GetTerritoryByIndex(int index)
    {
        if (HasIndex(index))
            return territory[index];
        LogUtils.LogError($"Get Invalid index [index={index}]");
        return null;
    }

    /// <summary>
    /// With a size of 10, column 3 of row 2 is index 23. Column 10 of row 0 would give 10, which is
    /// column 0 of row 1, so x has to stay below size.
    /// </summary>
    public int GetTerritoryIndex(int x, int y) => x + (y * size);

    /// <summary>Locks a tile of the world; those of other grids are left alone.</summary>
    public void SetLocked(int x, int y, bool locked)
    {
        var (column, row) = (x - RelativeTileX, y - RelativeTileY);
        if (column < 0 || row < 0 || column >= size || row >= size)
            return;
        int index = GetTerritoryIndex(column, row);
        if (!HasIndex(index))
        {
            LogUtils.LogError("Index out of bounds: " + index);
            return;
        }
        if (territory[index] is not { } tile)
            return;
        // Equal cells share one TerritoryTile, so locking that would lock them all. The copy is
        // stored back, and later calls reuse it.
        if (tile is not TerritoryTileInstance instance)
            territory[index] = instance = tile.ToInstance();
        instance.SetLocked(locked);
    }

    /// <summary>
    /// As uint a negative index becomes a huge number, so one comparison rejects both ends.
    /// </summary>
    private bool HasIndex(int index) => (uint)index < (uint)territory.Length;
}
