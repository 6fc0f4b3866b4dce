using System.Numerics;
using System.Text.Json;
using System.Xml.Linq;

namespace Solvane.Pictures;

/// <summary>A place for one structure.</summary>
public sealed record Plot(string Kind, int Number, Vector2 At, Vector2 Size, string Ring);

/// <summary>A way between plots.</summary>
public sealed record Road(float Wide, Vector2[] Line)
{
    /// <summary>How far a place is from the middle of the road.</summary>
    public float Away(Vector2 place)
    {
        var best = float.MaxValue;
        for (var i = 0; i + 1 < Line.Length; i++)
        {
            var (from, way) = (Line[i], Line[i + 1] - Line[i]);
            best = Math.Min(best,
                Vector2.DistanceSquared(place, from + (way * Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1))));
        }
        return MathF.Sqrt(best);
    }
}

/// <summary>Where everything lies in the city.</summary>
public sealed class CityPlan
{
    private static readonly JsonSerializerOptions names = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    public CityPlan(string file)
    {
        var root = XDocument.Load(file).Root!;
        (Width, Height) = ((int)root.Numbers("size")[0], (int)root.Numbers("size")[1]);
        (Columns, Rows) = ((int)root.Numbers("tiles")[0], (int)root.Numbers("tiles")[1]);
        (Unit, Paved, Night) = (root.Number("unit"), root.Number("paved"), root.Number("night"));
        Plots = [.. root.Element("Plots")!.Elements().Select(plot => new Plot(
            plot.Text("kind"), (int)plot.Number("number"), Pair(plot.Numbers("at")), Pair(plot.Numbers("size")), plot.Text("ring")))];
        Spots = [.. root.Element("Spots")!.Elements().Select(spot => (spot.Text("name"), Pair(spot.Numbers("at"))))];
        Squares = [.. root.Elements("Squares").Elements().Select(square => (Pair(square.Numbers("at")), Pair(square.Numbers("size"))))];
        Walls = [.. root.Elements("Walls").Elements().Select(wall => (wall.Text("part"), Pair(wall.Numbers("at"))))];
        Clearings = [.. root.Element("Clearings")!.Elements().Select(clearing => (Pair(clearing.Numbers("at")), clearing.Number("reach")))];
        Grown = root.Element("Grown")!.Elements().ToDictionary(plot => plot.Text("kind"), plot => plot.Text("models").Split(' '));
        Roads = [.. root.Element("Roads")!.Elements().Select(road => new Road(road.Number("wide"), Points(road)))];
        Coast = Points(root.Element("Coast")!);
        Burns = [.. root.Elements("Burns").Elements().Select(burn => (Pair(burn.Numbers("at")), burn.Number("reach")))];
    }

    public int Width { get; }
    public int Height { get; }
    public int Columns { get; }
    public int Rows { get; }
    public float Unit { get; }
    /// <summary>How far from the middle the ground is paved.</summary>
    public float Paved { get; }
    /// <summary>0 by day, 1 when only fires and the lights of two armies are left.</summary>
    public float Night { get; }
    public Plot[] Plots { get; }
    public (string Name, Vector2 At)[] Spots { get; }
    /// <summary>Where the city is paved from street to street.</summary>
    public (Vector2 At, Vector2 Size)[] Squares { get; }
    /// <summary>The pieces of the city's wall, which grows in the scene.</summary>
    public (string Part, Vector2 At)[] Walls { get; }
    /// <summary>Where nothing grows because something stands there.</summary>
    public (Vector2 At, float Reach)[] Clearings { get; }
    /// <summary>The structures that a finished city has on each kind of plot, in turn.</summary>
    public Dictionary<string, string[]> Grown { get; }
    public Road[] Roads { get; }
    /// <summary>The shore; the sea lies to the right of the way along it.</summary>
    public Vector2[] Coast { get; }

    /// <summary>Where the ground is scorched.</summary>
    public (Vector2 At, float Reach)[] Burns { get; }

    /// <summary>Writes where everything is drawn, in pixels of the ground picture, for the scene that fills it.</summary>
    public void WriteLayout(string file)
    {
        static string Lines(IEnumerable<object> rows) =>
            string.Join(",\n", rows.Select(row => "    " + JsonSerializer.Serialize(row, names)));
        var plots = Plots.Select(plot => (object)new
        {
            plot.Kind, plot.Number, X = Pixel(plot.At)[0], Y = Pixel(plot.At)[1], plot.Ring, Outline = Corners(plot).Select(Pixel),
        });
        var spots = Spots.Select(spot => (object)new { spot.Name, X = Pixel(spot.At)[0], Y = Pixel(spot.At)[1] });
        var walls = Walls.Select(wall => (object)new { wall.Part, X = Pixel(wall.At)[0], Y = Pixel(wall.At)[1] });
        var roads = Roads.Select(road => (object)road.Line.Select(Pixel));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $$"""
            {
              "width": {{Width}}, "height": {{Height}}, "tileWidth": {{Width / Columns}}, "tileHeight": {{Height / Rows}},
              "plots": [
            {{Lines(plots)}}
              ],
              "spots": [
            {{Lines(spots)}}
              ],
              "walls": [
            {{Lines(walls)}}
              ],
              "roads": [
            {{Lines(roads)}}
              ]
            }

            """);
    }

    private int[] Pixel(Vector2 place)
    {
        var drawn = View.Project(new Vector3(place, 0)) * Unit;
        return [(int)MathF.Round((Width / 2f) + drawn.X), (int)MathF.Round((Height / 2f) - drawn.Y)];
    }

    /// <summary>The plot's corners: left, top, right, bottom.</summary>
    private static Vector2[] Corners(Plot plot)
    {
        var half = plot.Size / 2;
        return [plot.At - half, plot.At + new Vector2(-half.X, half.Y), plot.At + half, plot.At + new Vector2(half.X, -half.Y)];
    }

    private static Vector2[] Points(XElement element) => [.. element.Text("line").Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(point => Pair(Reading.Numbers(point)))];

    private static Vector2 Pair(float[] numbers) => numbers is [var all] ? new Vector2(all) : new Vector2(numbers[0], numbers[1]);
}
