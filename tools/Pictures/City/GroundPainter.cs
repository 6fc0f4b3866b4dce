using System.Numerics;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Draws the city's ground and cuts it into tiles, each also at half size for machines with little memory.</summary>
public sealed class GroundPainter(CityPlan plan, Palette palette, ModelBook models, int threads, string props = "city_props")
{
    private static readonly Dictionary<string, string> nothing = [];

    /// <summary>The ground alone; a part of its size makes a quick sketch.</summary>
    public SKBitmap Draw(int fineness, float part = 1) =>
        Draw(Build(), (int)(plan.Width * part), (int)(plan.Height * part), plan.Unit * part, Vector2.Zero, fineness);

    /// <summary>The middle of a finished city, to look at while the game loads.</summary>
    public SKBitmap DrawGrown(int width, int height)
    {
        var mesh = Build();
        foreach (var plot in plan.Plots)
        {
            var kinds = plan.Grown[plot.Kind];
            mesh.Add(models.Build(kinds[plot.Number % kinds.Length], 4, nothing), Matrix4x4.CreateTranslation(new Vector3(plot.At, 0)));
        }
        foreach (var (part, at) in plan.Walls)
            mesh.Add(models.Build("wall_" + part, 4, nothing), Matrix4x4.CreateTranslation(new Vector3(at, 0)));
        return Draw(mesh, width, height, width / 36f, new Vector2(0, 1.2f), 3);
    }

    /// <summary>Open land, as large as the plan says.</summary>
    public SKBitmap DrawField(int width, int height) => Draw(Build(), width, height, plan.Unit, Vector2.Zero, 3);

    private Mesh Build()
    {
        var land = new Land(plan);
        var cover = new GroundCover(plan, land, palette);
        var mesh = land.Build(cover.Material);
        mesh.Add(models.Build(props, 1, nothing), Matrix4x4.Identity);
        new Scatter(models, land, cover).Plant(mesh, plan);
        return mesh;
    }

    private SKBitmap Draw(Mesh mesh, int width, int height, float unit, Vector2 middle, int fineness)
    {
        var tracer = new Tracer(mesh, catchesShadow: false);
        var (colours, covered, glow) = (new Vector3[width * height], new float[width * height], new Vector3[width * height]);
        var samples = fineness * fineness;
        Parallel.For(0, height, new ParallelOptions { MaxDegreeOfParallelism = threads }, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var i = (y * width) + x;
                for (var sample = 0; sample < samples; sample++)
                {
                    var (inX, inY) = (((sample % fineness) + 0.5f) / fineness, ((sample / fineness) + 0.5f) / fineness);
                    var at = (new Vector2(x + inX - (width / 2f), (height / 2f) - y - inY) / unit) + middle;
                    var seen = tracer.Look(at, ((sample * 7) + (x * 3) + (y * 5)) % 16, 16);
                    colours[i] += ModelPainter.ToneMapped(Haze(seen.Colour, at)) / samples;
                    glow[i] += seen.Glow / samples;
                }
                covered[i] = 1;
            }
        });
        Bloom.Add(colours, covered, glow, width, height, unit);
        return ModelPainter.ToBitmap(colours, covered, width, height);
    }

    /// <summary>Evening mist over what lies far from the city keeps the eye on the middle.</summary>
    private Vector3 Haze(Vector3 colour, Vector2 at)
    {
        var (wide, high) = (plan.Width / plan.Unit / 2, plan.Height / plan.Unit / 2);
        var away = new Vector2(at.X / wide, at.Y / high).Length();
        var mist = Noise.Step(0.72f, 1.35f, away) * 0.62f;
        var day = Vector3.Lerp(colour, new Vector3(0.045f, 0.085f, 0.17f), mist);
        return Vector3.Lerp(day, Darken(day, at.X / wide, away), plan.Night);
    }

    /// <summary>Night, with a cold light from the left and a warm one from the right.</summary>
    private static Vector3 Darken(Vector3 colour, float across, float away)
    {
        var cold = new Vector3(0.10f, 0.32f, 0.62f) * Noise.Step(0.1f, -1, across);
        var warm = new Vector3(0.62f, 0.20f, 0.10f) * Noise.Step(-0.1f, 1, across);
        return colour * (new Vector3(0.30f, 0.34f, 0.55f) + cold + warm) * (1 - (0.7f * Noise.Step(0.55f, 1.3f, away)));
    }

    /// <summary>Tiles are named by column and row, counted from the lower left.</summary>
    public void Write(SKBitmap ground, string folder)
    {
        var (width, height) = (plan.Width / plan.Columns, plan.Height / plan.Rows);
        for (var column = 0; column < plan.Columns; column++)
        {
            for (var row = 0; row < plan.Rows; row++)
            {
                using var part = new SKBitmap();
                ground.ExtractSubset(part, SKRectI.Create(column * width, (plan.Rows - 1 - row) * height, width, height));
                using var tile = part.Copy();
                PictureFile.Write(Path.Combine(folder, $"city_ground_{column}_{row}High.png"), tile);
                using var low = tile.Resize(new SKImageInfo(width / 2, height / 2), SKFilterQuality.High);
                PictureFile.Write(Path.Combine(folder, $"city_ground_{column}_{row}Low.png"), low);
            }
        }
    }
}
