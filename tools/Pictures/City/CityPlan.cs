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
            best = Math.Min(best, Vector2.DistanceSquared(place, from + (way * Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1))));
        }
        return MathF.Sqrt(best);
    }
}

/// <summary>Where everything lies in the city.</summary>
public sealed class CityPlan
{
    private static readonly JsonSerializerOptions Lines = new() { WriteIndented = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    public CityPlan(string file)
    {
        var root = XDocument.Load(file).Root!;
        (Width, Height) = ((int)root.Numbers("size")[0], (int)root.Numbers("size")[1]);
        (Columns, Rows) = ((int)root.Numbers("tiles")[0], (int)root.Numbers("tiles")[1]);
        Unit = root.Number("unit");
        Plots = [.. root.Element("Plots")!.Elements().Select(plot => new Plot(
            plot.Text("kind"), (int)plot.Number("number"), Pair(plot.Numbers("at")), Pair(plot.Numbers("size")), plot.Text("ring")))];
        Roads = [.. root.Element("Roads")!.Elements().Select(road => new Road(road.Number("wide"), Points(road)))];
        Coast = Points(root.Element("Coast")!);
    }

    public int Width { get; }
    public int Height { get; }
    public int Columns { get; }
    public int Rows { get; }
    public float Unit { get; }
    public Plot[] Plots { get; }
    public Road[] Roads { get; }
    /// <summary>The shore; the sea lies to the right of the way along it.</summary>
    public Vector2[] Coast { get; }

    /// <summary>Writes where the plots are drawn, for the scene that puts structures there.</summary>
    public void WriteLayout(string file)
    {
        var layout = new
        {
            Width,
            Height,
            Tile = new[] { Width / Columns, Height / Rows },
            PixelsPerUnit = Unit,
            Plots = Plots.Select(plot =>
            {
                var drawn = View.Project(new Vector3(plot.At, 0)) * Unit;
                return new
                {
                    plot.Kind,
                    plot.Number,
                    X = (int)MathF.Round((Width / 2f) + drawn.X),
                    Y = (int)MathF.Round((Height / 2f) - drawn.Y),
                    plot.Ring,
                    Outline = Outline(plot),
                };
            }),
        };
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, JsonSerializer.Serialize(layout, Lines) + "\n");
    }

    /// <summary>The plot's corners from its middle, in pixels: left, top, right, bottom.</summary>
    private int[][] Outline(Plot plot)
    {
        var half = plot.Size / 2;
        return [.. new Vector2[] { new(-half.X, -half.Y), new(-half.X, half.Y), half, new(half.X, -half.Y) }
            .Select(corner => View.Project(new Vector3(corner, 0)) * Unit)
            .Select(corner => new[] { (int)MathF.Round(corner.X), (int)MathF.Round(-corner.Y) })];
    }

    private static Vector2[] Points(XElement element) => [.. element.Text("line").Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(point => Pair(Reading.Numbers(point)))];

    private static Vector2 Pair(float[] numbers) => numbers is [var all] ? new Vector2(all) : new Vector2(numbers[0], numbers[1]);
}
