using System.Text;

namespace Solvane.GameModel.WorldMap;

/// <summary>The terrain of one kind of realm. Areas are indexed by x, then y.</summary>
public sealed partial class WorldMap(int tileWidth, int tileHeight, int tileSize = 1)
{
    public readonly int tileWidth = tileWidth;
    public readonly int tileHeight = tileHeight;

    /// <summary>The cells along a side of a tile.</summary>
    public readonly int tileSize = tileSize;
    public readonly int width = tileWidth * tileSize;
    public readonly int height = tileHeight * tileSize;

    private int[,] tiles = new int[tileWidth, tileHeight];
    private byte[,] collisionData = new byte[tileWidth * tileSize, tileHeight * tileSize];
    private byte[,]? rotationData;

    public IReadOnlyList<WorldMapTerrain> TerrainTypes { get; private set; } = [];

    public IReadOnlyList<WorldMapTile> TileTypes { get; private set; } = [];

    /// <summary>The subtype of the realms that look like this.</summary>
    public string? Name { get; private set; }

    public static WorldMap Load(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        var (tileWidth, tileHeight, tileSize) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        // Four bytes for each tile, and one for each of its cells.
        Int128 size = (Int128)tileWidth * tileHeight * (sizeof(int) + ((Int128)tileSize * tileSize));
        if (tileWidth < 0 || tileHeight < 0 || tileSize < 0 || size > bytes.Length)
            throw new InvalidDataException($"A terrain of {tileWidth} x {tileHeight} tiles of {tileSize} does not fit its file.");
        var map = new WorldMap(tileWidth, tileHeight, tileSize);
        map.collisionData = ReadArea(map.width, map.height, reader.ReadByte);
        map.tiles = ReadArea(tileWidth, tileHeight, reader.ReadInt32);
        map.TerrainTypes = ReadList(reader, i => new WorldMapTerrain(i, reader.ReadString()));
        bool hasTerrain = map.TerrainTypes.Count > 0;
        map.TileTypes = ReadList(reader, _ =>
            new WorldMapTile(reader.ReadInt32(), hasTerrain ? ReadArea(tileSize, tileSize, reader.ReadInt32) : null));
        map.rotationData = reader.ReadByte() != 0 ? ReadArea(tileWidth, tileHeight, reader.ReadByte) : null;
        // Biomes may follow, which nothing shows.
        return map;
    }

    /// <summary>The number of the tile's type, from 1; 0 for none.</summary>
    public int GetTile(int x, int y) => tiles[x, y];

    /// <summary>The number of the tile's type, from 0; -1 for none.</summary>
    public int GetTileId(int x, int y) => tiles[x, y] - 1;

    public byte GetRotation(int x, int y) => rotationData?[x, y] ?? 0;

    public bool HasRotationData() => rotationData != null;

    public bool IsInBounds(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    public TileBlocking GetTileBlocking(int x, int y) => IsInBounds(x, y) ? (TileBlocking)collisionData[x, y] : TileBlocking.Blocked;

    public bool IsBlocked(int x, int y) => GetTileBlocking(x, y) != TileBlocking.Unblocked;

    public void SetTiles(int[,] newTiles) => tiles = newTiles;

    public void SetCollision(byte[,] collision) => collisionData = collision;

    public void SetName(string? name) => Name = name;

    private static T[,] ReadArea<T>(int width, int height, Func<T> read)
    {
        var area = new T[width, height];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
                area[x, y] = read();
        }
        return area;
    }

    private static List<T> ReadList<T>(BinaryReader reader, Func<int, T> read)
    {
        int count = reader.ReadInt32();
        if (count < 0)
            throw new InvalidDataException("A terrain file with a list of length " + count);
        var list = new List<T>();
        for (int i = 0; i < count; i++)
            list.Add(read(i));
        return list;
    }
}

public sealed record WorldMapTerrain(int id, string name);

/// <summary>A kind of tile, with the terrain of each of its cells.</summary>
public sealed record WorldMapTile(int id, int[,]? terrain);
