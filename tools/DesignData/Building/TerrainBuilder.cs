using System.Text;

namespace Solvane.DesignData.Building;

/// <summary>
/// Draws the world's ground and writes it as the client reads it. Corners of tiles carry the ground, so that neighbours always meet;
/// the picture has a cell for each choice of corners between open land and one other ground.
/// </summary>
internal sealed class TerrainBuilder
{
    private const int Clearing = 4;
    private const int Cells = 64;
    private const int CellsPerSet = 16;
    /// <summary>Half of the open land has the first of these cells, the rest one of the others, which no pattern betrays.</summary>
    private const int OpenCells = Cells / CellsPerSet;
    private const int CornersToClose = 3;
    private const int Open = -1;

    private readonly DesignRow[] grounds;
    private readonly int size;
    private readonly int[,] corners;

    private TerrainBuilder(Design design)
    {
        grounds = [.. design.Tables["ground"]];
        size = design.Tables["realm"].First(row => row.Name == RealmMold.DefaultRealmMold).Int("size");
        corners = new int[size + 1, size + 1];
    }

    public int Size => size;

    public static byte[] Write(Design design) => Lay(design).Write();

    /// <summary>What stands on the ground to be looked at.</summary>
    public static JsonData WriteObjects(Design design) => TerrainObjects.Write(Lay(design));

    /// <summary>The ground at a corner of tiles; null for open land.</summary>
    public string? GroundAt(int x, int y) => corners[x, y] == Open ? null : grounds[corners[x, y]].Name;

    private static TerrainBuilder Lay(Design design)
    {
        var terrain = new TerrainBuilder(design);
        terrain.Spread();
        foreach (DesignRow place in design.Tables["landmark"].Concat(design.Tables["silo"]).Where(row => row.Has("x")))
            terrain.Clear(place.Int("x"), place.Int("y"));
        terrain.KeepApart();
        return terrain;
    }

    private void Spread()
    {
        for (int x = 0; x <= size; x++)
        {
            for (int y = 0; y <= size; y++)
                corners[x, y] = Open;
        }
        for (int ground = grounds.Length - 1; ground >= 0; ground--)
        {
            var height = new double[size + 1, size + 1];
            for (int x = 0; x <= size; x++)
            {
                for (int y = 0; y <= size; y++)
                    height[x, y] = Noise.At(x / grounds[ground].Real("size"), y / grounds[ground].Real("size"), ground);
            }
            double[] sorted = [.. height.Cast<double>().Order()];
            double shore = sorted[(int)((1 - grounds[ground].Real("share")) * (sorted.Length - 1))];
            for (int x = 0; x <= size; x++)
            {
                for (int y = 0; y <= size; y++)
                {
                    if (height[x, y] > shore)
                        corners[x, y] = ground;
                }
            }
        }
    }

    private void Clear(int middleX, int middleY)
    {
        for (int x = Math.Max(0, middleX - Clearing); x <= Math.Min(size, middleX + Clearing + 1); x++)
        {
            for (int y = Math.Max(0, middleY - Clearing); y <= Math.Min(size, middleY + Clearing + 1); y++)
                corners[x, y] = Open;
        }
    }

    // No cell shows two grounds beside open land: the later one gives way.
    private void KeepApart()
    {
        for (int x = 0; x < size; x++)
        {
            for (int y = 0; y < size; y++)
            {
                int first = CornersOf(x, y).Where(ground => ground != Open).DefaultIfEmpty(Open).Min();
                for (int corner = 0; corner < 4; corner++)
                {
                    (int cornerX, int cornerY) = Corner(x, y, corner);
                    if (corners[cornerX, cornerY] > first)
                        corners[cornerX, cornerY] = Open;
                }
            }
        }
    }

    private byte[] Write()
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes, Encoding.UTF8);
        writer.Write(size);
        writer.Write(size);
        writer.Write(1);
        ForEachTile((x, y) => writer.Write((byte)(IsClosed(x, y) ? 1 : 0)));
        ForEachTile((x, y) => writer.Write(CellOf(x, y)));
        string[] names = ["land", .. grounds.Select(row => row.Name)];
        writer.Write(names.Length);
        foreach (string name in names)
            writer.Write(name);
        writer.Write(Cells);
        for (int cell = 0; cell < Cells; cell++)
        {
            writer.Write(cell);
            writer.Write(cell % CellsPerSet == 0 ? 0 : 1 + Array.FindIndex(grounds, row => row.Int("set") == cell / CellsPerSet));
        }
        // Neither turned tiles nor biomes follow.
        writer.Write(false);
        writer.Write(false);
        return bytes.ToArray();
    }

    /// <summary>The picture's cell: bit 1 for the bottom corner, then right, top and left.</summary>
    private int CellOf(int x, int y)
    {
        int[] around = [.. CornersOf(x, y)];
        int ground = around.Max();
        if (ground == Open)
            return Math.Max(0, (int)(Noise.Random(x, y, Open) * 2 * OpenCells) - OpenCells) * CellsPerSet;
        return (grounds[ground].Int("set") * CellsPerSet) + around.Select((one, corner) => one == Open ? 0 : 1 << corner).Sum();
    }

    private bool IsClosed(int x, int y) =>
        CornersOf(x, y).Count(ground => ground != Open && grounds[ground].Is("closed")) >= CornersToClose;

    private IEnumerable<int> CornersOf(int x, int y) => Enumerable.Range(0, 4).Select(corner =>
    {
        (int cornerX, int cornerY) = Corner(x, y, corner);
        return corners[cornerX, cornerY];
    });

    private static (int X, int Y) Corner(int x, int y, int corner) => corner switch
    {
        0 => (x, y),
        1 => (x + 1, y),
        2 => (x + 1, y + 1),
        _ => (x, y + 1),
    };

    private void ForEachTile(Action<int, int> write)
    {
        for (int y = 0; y < size; y++)
        {
            for (int x = 0; x < size; x++)
                write(x, y);
        }
    }
}
