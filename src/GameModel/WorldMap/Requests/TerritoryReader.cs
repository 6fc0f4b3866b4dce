using System.Globalization;

namespace Solvane.GameModel.WorldMap;

/// <summary>Reads whose ground a grid is, as the server writes it: one cell for each tile, row by row.</summary>
public static class TerritoryReader
{
    private const char WithoutSupply = '1';

    /// <param name="control">Cells between commas: empty, an alliance's id, or that id with a point and a flag.</param>
    /// <param name="ownAllianceUid">The signed-in player's alliance; 0 in another realm.</param>
    public static TerritoryTile?[] Read(string control, long ownAllianceUid)
    {
        var tiles = new TerritoryTile?[SharedRealmDefines.GridSize * SharedRealmDefines.GridSize];
        // Most cells are like others, and a tile is copied before it changes.
        var shared = new Dictionary<string, TerritoryTile>(StringComparer.Ordinal) { [""] = TerritoryTile.Empty };
        Dictionary<string, TerritoryTile>.AlternateLookup<ReadOnlySpan<char>> known = shared.GetAlternateLookup<ReadOnlySpan<char>>();
        int index = 0;
        foreach (Range range in control.AsSpan().Split(','))
        {
            ReadOnlySpan<char> cell = control.AsSpan(range);
            if (!known.TryGetValue(cell, out TerritoryTile? tile))
                known[cell] = tile = ReadTile(cell, ownAllianceUid);
            tiles[index++] = tile;
        }
        return tiles;
    }

    private static TerritoryTile ReadTile(ReadOnlySpan<char> cell, long ownAllianceUid)
    {
        int point = cell.IndexOf('.');
        long allianceUid = long.Parse(point < 0 ? cell : cell[..point], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        bool hasSupply = point < 0 || point + 1 >= cell.Length || cell[point + 1] != WithoutSupply;
        return allianceUid > 0 ? new TerritoryTile(allianceUid, allianceUid == ownAllianceUid, hasSupply) : TerritoryTile.Empty;
    }
}
