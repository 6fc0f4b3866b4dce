/*
 * Translates the solids named in a recipe into geometry. Build makes the mesh of a single solid
 * around its own origin and leaves the placing to ModelBook. Blended makes bodies for a
 * BlendSurface instead and applies their places itself, because they have to lie in a common space
 * before they can grow together. Many round solids are made as a line of radius and height that
 * Solids.Lathe turns around the z axis.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>The solids that a model's recipe can name, each with its measures.</summary>
public static class ModelSolids
{
    public static Mesh Build(string kind, ModelPart part, Func<string, Material> materials)
    {
        // Both materials are looked up before the kind is, so an unknown one throws even for a
        // solid that does not use it.
        var side = materials(part.Text("is", "hull"));
        var top = part.Text("top") is { Length: > 0 } named ? materials(named) : side;
        return kind switch
        {
            "Box" => Solids.Block(side, top, part.Vector("size", Vector3.One),
                Pair(part, "taper", 1), Pair(part, "lean", 0), part.Number("edge", 0.03f)),
            "Prism" => Solids.Prism(side, top, Outline(part), part.Number("height", 1),
                Pair(part, "taper", 1), Pair(part, "lean", 0), part.Number("edge", 0.03f)),
            "Round" => Round(side, top, part),
            "Dome" => Dome(side, part),
            "Ball" => Ball(side, part),
            "Shape" => Solids.Lathe(side, top, [.. part.Points("line").Select(point => new Vector2(point.X, point.Y))],
                Sides(part), part.Number("start", 0)),
            "Ring" => Ring(side, part),
            "Pipe" => Solids.Tube(side, part.Points("line"), part.Number("wide", 0.1f), Sides(part, 10)),
            "Roof" => Solids.Roof(side, top, part.Vector("size", Vector3.One), part.Number("ridge", 1)),
            "Star" => Solids.Star(side, (int)part.Number("points", 5), part.Number("wide", 0.5f), part.Number("inner", 0.2f),
                part.Number("height", 0.05f), part.Number("middle", 0.15f)),
            "Lamp" => Lamp(part, side),
            _ => throw new RecipeException($"no solid '{kind}'"),
        };
    }

    /// <summary>A ball or pipe of a Blend, once for each copy; "cut" takes it away, "end" is the width of a pipe's other end.</summary>
    public static IEnumerable<BlendPart> Blended(string kind, ModelPart part, float soft)
    {
        // Bodies of a Blend do not pass through ModelBook.Add, so their stage is checked here.
        if (!part.Stands)
            yield break;
        // Any text in "cut" counts, even "0" or "false".
        var (wide, cuts) = (part.Number("wide", 0.1f), part.Text("cut") != "");
        // The value has to be above 0, since BlendSurface divides by it.
        soft = part.Number("soft", soft);
        foreach (var place in part.Places())
        {
            // A ball takes the whole matrix and is stretched by "scale". For a pipe just the
            // points of the line are moved, so its width stays as given.
            yield return kind switch
            {
                "Ball" => Blend.Ball(place, wide, soft, cuts),
                "Pipe" => Blend.Pipe([.. part.Points("line").Select(point => Vector3.Transform(point, place))], wide,
                    part.Number("end", wide), soft, cuts),
                _ => throw new RecipeException($"a blend takes balls and pipes, no '{kind}'"),
            };
        }
    }

    /// <summary>A column with a slightly rounded shoulder; "taper" narrows its top.</summary>
    private static Mesh Round(Material side, Material top, ModelPart part)
    {
        // With wide 0.5, taper 0.5, height 1 and edge 0.03 the line runs 0.5,0 then 0.25,0.97 then
        // 0.22,1 and ends on the axis at 0,1. A taper near 0 would push the shoulder past the
        // axis, which the Max prevents.
        var (radius, height, edge) = (part.Number("wide", 0.5f), part.Number("height", 1), part.Number("edge", 0.03f));
        var upper = radius * part.Number("taper", 1);
        return Solids.Lathe(side, top, [new(radius, 0), new(upper, height - edge), new(Math.Max(0, upper - edge), height), new(0, height)],
            Sides(part), part.Number("start", 0));
    }

    /// <summary>Part of a ball standing on the ground: as wide as asked and as high.</summary>
    private static Mesh Dome(Material side, ModelPart part)
    {
        const int steps = 14;
        var (radius, height) = (part.Number("wide", 1), part.Number("height", 1));
        var line = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            // A quarter circle from the ground to the top. With wide 2 and height 1 the middle
            // step lies at 1.41,0.71.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / steps);
            // The cosine of a rounded quarter turn is not exactly 0, so the last point is set onto
            // the axis.
            line[i] = new Vector2(i == steps ? 0 : cos * radius, sin * height);
        }
        return Solids.Lathe(side, side, line, Sides(part), part.Number("start", 0));
    }

    private static Mesh Ball(Material side, ModelPart part)
    {
        const int steps = 20;
        var radius = part.Number("wide", 1);
        var line = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            // A half circle from -90 to 90 degrees. The ball's middle is its origin, so half of it
            // lies below height 0.
            var (sin, cos) = MathF.SinCos((i * MathF.PI / steps) - (MathF.PI / 2));
            line[i] = new Vector2(i is 0 or steps ? 0 : cos * radius, sin * radius);
        }
        return Solids.Lathe(side, side, line, Sides(part));
    }

    private static Mesh Ring(Material side, ModelPart part)
    {
        const int steps = 12;
        var (radius, thick) = (part.Number("wide", 1), part.Number("thick", 0.1f));
        var line = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            // A full circle that starts at the inner side and runs through the bottom, the outer
            // side and the top back to it, so the line closes.
            var (sin, cos) = MathF.SinCos((i * MathF.Tau / steps) - MathF.PI);
            // "thick" is a radius, so the ring's body is twice as thick, and "flat" scales its
            // height alone. "wide" should not be less than "thick", or points would cross the
            // axis.
            line[i] = new Vector2(radius + (cos * thick), sin * thick * part.Number("flat", 1));
        }
        return Solids.Lathe(side, side, line, Sides(part, 40));
    }

    /// <summary>A lit bulb and the light it throws on its surroundings.</summary>
    private static Mesh Lamp(ModelPart part, Material side)
    {
        // A width of 0 leaves out the ball and keeps just the light.
        var bulb = part.Number("wide", 0.05f) > 0 ? Ball(side, part) : new Mesh();
        // Normalize keeps only the hue of the glow, so the lamp's strength comes from its own
        // "power" and not from the material's. The material needs a glow, as a zero vector has no
        // direction.
        bulb.Lamps.Add(new Lamp(Vector3.Zero, Vector3.Normalize(side.Glow) * part.Number("power", 1), part.Number("reach", 1.5f)));
        return bulb;
    }

    private static Vector2[] Outline(ModelPart part)
    {
        // Given points win over the regular outline, and their z is dropped.
        if (part.Points("outline") is { Length: > 0 } points)
            return [.. points.Select(point => new Vector2(point.X, point.Y))];
        // The radius reaches the corners, not the sides. Four sides with start 0.5 put the first
        // corner at 45 degrees, so the sides run along x and y.
        var (sides, radius, start) = (Sides(part, 6), part.Number("wide", 0.5f), part.Number("start", 0.5f));
        return [.. Enumerable.Range(0, sides).Select(i => MathF.SinCos((i + start) * MathF.Tau / sides))
            .Select(turn => new Vector2(turn.Cos, turn.Sin) * radius)];
    }

    /// <summary>
    /// One number serves both directions; none, or more than two, gives the default.
    /// </summary>
    private static Vector2 Pair(ModelPart part, string name, float otherwise) => part.Numbers(name) switch
    {
        [var all] => new Vector2(all),
        [var x, var y] => new Vector2(x, y),
        _ => new Vector2(otherwise),
    };

    /// <summary>
    /// Fractions are cut off, so 6.7 gives 6 sides.
    /// </summary>
    private static int Sides(ModelPart part, int otherwise = 32) => (int)part.Number("sides", otherwise);
}
