/*
 * Builds meshes for basic shapes, giving each corner its place, facing and pattern coordinates.
 * Block prepares an outline for Prism; Prism and Roof make their walls with Face, and Star uses it
 * for its rim. Lathe and Tube compute their own corners and pass a normal for each, so that they
 * can look round. The helpers for outlines depend on direction: outlines seen from above run
 * counter-clockwise, and Lathe profiles run upwards along the outside.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>
/// The solids that models are built from. They stand on the ground around the origin, and their edges are slightly
/// chamfered: the thin bright lines that come of it make small pictures readable.
/// </summary>
public static class Solids
{
    private static readonly Vector3 up = Vector3.UnitZ;

    /// <summary>A block; its top may be smaller than its foot and moved sideways.</summary>
    public static Mesh Block(Material side, Material top, Vector3 size, Vector2 topScale, Vector2 lean, float chamfer)
    {
        var (x, y) = (size.X / 2, size.Y / 2);
        // At most a quarter of the shorter side, so the cut corners never meet. A foot of 2 by 1
        // with chamfer 0.3 gets cuts of 0.25.
        var cut = Math.Min(chamfer, Math.Min(x, y) / 2);
        Vector2[] outline = cut > 0
            ? [new(-x + cut, -y), new(x - cut, -y), new(x, -y + cut), new(x, y - cut),
                new(x - cut, y), new(-x + cut, y), new(-x, y - cut), new(-x, -y + cut)]
            : [new(-x, -y), new(x, -y), new(x, y), new(-x, y)];
        return Prism(side, top, outline, size.Z, topScale, lean, chamfer);
    }

    /// <summary>A column over any convex outline, given counter-clockwise.</summary>
    public static Mesh Prism(Material side, Material top, Vector2[] outline, float height, Vector2 topScale, Vector2 lean, float chamfer)
    {
        var mesh = new Mesh();
        // Leaves at least 55 percent of the height to the walls. The height divides below, so it
        // must be above zero.
        chamfer = Math.Min(chamfer, height * 0.45f);
        // The share of the height at which the walls end and the chamfer begins. Scale and lean
        // are taken at that share to keep the walls on a straight line to the full top: with
        // height 2, chamfer 0.2 and top scale 0.5, the upper ring is scaled by 0.55.
        var shoulder = (height - chamfer) / height;
        var upper = Ring(outline, Vector2.Lerp(Vector2.One, topScale, shoulder), lean * shoulder, height - chamfer);
        var foot = Ring(outline, Vector2.One, Vector2.Zero, 0);
        var rim = Inset(Ring(outline, topScale, lean, height), chamfer);
        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            Face(mesh, side, foot[i], foot[next], upper[next], upper[i]);
            // Without a chamfer the upper ring and the rim coincide, and this strip would have no
            // area.
            if (chamfer > 0)
                Face(mesh, side, upper[i], upper[next], rim[next], rim[i]);
        }
        mesh.Flat(top, up, place => new Vector2(place.X, place.Y), rim);
        return mesh;
    }

    /// <summary>A round body: the outline (radius, height) turned around the upright axis, smooth where it bends gently.</summary>
    public static Mesh Lathe(Material side, Material top, Vector2[] outline, int sides, float turn = 0)
    {
        // The widest radius measures the pattern around the whole body, so its vertical lines stay
        // upright where the body narrows.
        var (mesh, widest) = (new Mesh(), outline.Max(ring => ring.X));
        for (var step = 0; step + 1 < outline.Length; step++)
        {
            var (low, high) = (outline[step], outline[step + 1]);
            // A level step is a disc or a ring: it takes the top material and is patterned by its
            // position seen from above.
            var flat = Math.Abs(high.Y - low.Y) < 0.001f;
            var (lowSlope, highSlope) = (Slope(outline, step, step - 1), Slope(outline, step, step + 1));
            for (var i = 0; i < sides; i++)
            {
                Corner At(int side, Vector2 ring, Vector2 slope, float faceting)
                {
                    // Only the facing is turned by the faceting; the place below uses the plain
                    // angle, so neighbouring sides still share their corners.
                    var angle = ((side + turn) * MathF.Tau / sides) + faceting;
                    var (sin, cos) = MathF.SinCos((side + turn) * MathF.Tau / sides);
                    var (faceSin, faceCos) = MathF.SinCos(angle);
                    var place = new Vector3(cos * ring.X, sin * ring.X, ring.Y);
                    return new Corner(place, Vector3.Normalize(new Vector3(faceCos * slope.X, faceSin * slope.X, slope.Y)),
                        flat ? new Vector2(place.X, place.Y) : new Vector2(side * MathF.Tau / sides * widest, ring.Y));
                }
                // With fewer than 10 sides, both ends of a side face its middle, so it looks flat.
                // With 6 sides, the corners at 0 and 60 degrees both face 30. From 10 sides on,
                // each corner faces straight out and the body looks round.
                var half = sides < 10 ? MathF.PI / sides : 0;
                // The side number i + 1 is not wrapped to 0, so the pattern runs on across the
                // last side instead of back to its start.
                mesh.Curved(flat ? top : side, At(i, low, lowSlope, half), At(i + 1, low, lowSlope, -half),
                    At(i + 1, high, highSlope, -half), At(i, high, highSlope, half));
            }
        }
        return mesh;
    }

    /// <summary>A pipe along a line of points.</summary>
    public static Mesh Tube(Material material, Vector3[] points, float radius, int sides)
    {
        var mesh = new Mesh();
        var length = 0f;
        for (var i = 0; i + 1 < points.Length; i++)
        {
            // Neighbouring points must differ, or there is no direction to normalize.
            var way = Vector3.Normalize(points[i + 1] - points[i]);
            // A nearly upright pipe is almost parallel to up, and their cross product would be
            // close to zero, so X replaces it.
            var right = Vector3.Normalize(Vector3.Cross(way, Math.Abs(way.Z) > 0.9f ? Vector3.UnitX : up));
            var over = Vector3.Cross(right, way);
            // Inner ends reach 0.4 of the radius past the point, so the pieces overlap and fill
            // the gap at a bend. The pipe's two outer ends stay exact.
            var (from, to) = (points[i] - (way * (i > 0 ? radius * 0.4f : 0)),
                points[i + 1] + (way * (i + 2 < points.Length ? radius * 0.4f : 0)));
            // Carried over to the next piece, so the pattern continues along the pipe.
            var end = length + Vector3.Distance(from, to);
            for (var side = 0; side < sides; side++)
            {
                Corner At(int at, Vector3 centre, float distance)
                {
                    var (sin, cos) = MathF.SinCos(at * MathF.Tau / sides);
                    var normal = (right * cos) + (over * sin);
                    return new Corner(centre + (normal * radius), normal, new Vector2(distance, at * MathF.Tau / sides * radius));
                }
                mesh.Curved(material, At(side, from, length), At(side + 1, from, length), At(side + 1, to, end), At(side, to, end));
            }
            // Each piece is closed at both ends, including those at the bends.
            Cap(mesh, material, from, -way, right, radius, sides);
            Cap(mesh, material, to, way, right, radius, sides);
            length = end;
        }
        return mesh;
    }

    /// <summary>A roof over a rectangle: its ridge runs along x and is as long as asked.</summary>
    public static Mesh Roof(Material side, Material gable, Vector3 size, float ridge)
    {
        var mesh = new Mesh();
        var (x, y, z, r) = (size.X / 2, size.Y / 2, size.Z, ridge / 2);
        Face(mesh, side, new(-x, -y, 0), new(x, -y, 0), new(r, 0, z), new(-r, 0, z));
        Face(mesh, side, new(x, y, 0), new(-x, y, 0), new(-r, 0, z), new(r, 0, z));
        // The last two corners coincide and make a triangle, which Face allows for. If the ridge
        // is as long as the roof, the gables stand upright; with a ridge of 0, the roof is a
        // pyramid.
        Face(mesh, gable, new(x, -y, 0), new(x, y, 0), new(r, 0, z), new(r, 0, z));
        Face(mesh, gable, new(-x, y, 0), new(-x, -y, 0), new(-r, 0, z), new(-r, 0, z));
        return mesh;
    }

    /// <summary>A star whose middle rises above its points, so that every edge catches the light.</summary>
    public static Mesh Star(Material material, int points, float outer, float inner, float rim, float middle)
    {
        var mesh = new Mesh();
        var corners = new Vector3[points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            // The added quarter turn puts the first point at +y. Even corners are the points and
            // odd ones the notches between them.
            var (sin, cos) = MathF.SinCos((i * MathF.PI / points) + (MathF.PI / 2));
            corners[i] = new Vector3(new Vector2(cos, sin) * (i % 2 == 0 ? outer : inner), rim);
        }
        for (var i = 0; i < corners.Length; i++)
        {
            var (point, next, top) = (corners[i], corners[(i + 1) % corners.Length], new Vector3(0, 0, middle));
            // Each edge gets an upright wall from the ground to the rim, then a sloping triangle
            // to the raised middle. The triangle's normal is its own, so every facet shades
            // separately.
            Face(mesh, material, point with { Z = 0 }, next with { Z = 0 }, next, point);
            mesh.Flat(material, Vector3.Normalize(Vector3.Cross(next - point, top - point)),
                place => new Vector2(place.X, place.Y), point, next, top);
        }
        return mesh;
    }

    private static void Cap(Mesh mesh, Material material, Vector3 centre, Vector3 way, Vector3 right, float radius, int sides)
    {
        // The same right and the same angles as in Tube put the rim exactly on the pipe's corners.
        // At the start the direction is reversed, which flips this vector and the order of the
        // corners.
        var over = Vector3.Cross(right, way);
        var rim = new Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            rim[i] = centre + (((right * cos) + (over * sin)) * radius);
        }
        mesh.Flat(material, way, place => new Vector2(Vector3.Dot(place, right), Vector3.Dot(place, over)), rim);
    }

    /// <summary>A wall piece whose pattern starts at the middle of its foot and climbs with it.</summary>
    private static void Face(Mesh mesh, Material material, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var way = Vector3.Normalize(b - a);
        // Taken from the foot to the middle of the upper edge, so it also works for triangles and
        // slightly twisted pieces. It points outwards when a to b runs counter-clockwise around
        // the solid.
        var normal = Vector3.Cross(way, (d == c ? d : Vector3.Lerp(c, d, 0.5f)) - Vector3.Lerp(a, b, 0.5f));
        // A piece without area is left out, since its normal could not be normalized.
        if (normal.LengthSquared() < 1e-12f)
            return;
        normal = Vector3.Normalize(normal);
        var climb = Vector3.Cross(normal, way);
        var middle = Vector3.Lerp(a, b, 0.5f);
        // The second coordinate starts at the foot's height, not at 0, so a piece higher up does
        // not restart the pattern. On a leaning wall it is measured along the slope.
        mesh.Flat(material, normal, place => new Vector2(
            Vector3.Dot(place - middle, way), a.Z + Vector3.Dot(place - middle, climb)), a, b, c, d);
    }

    /// <summary>
    /// Scales around the origin before shifting and keeps the order, so the same index means the
    /// same corner in every ring that Prism joins.
    /// </summary>
    private static Vector3[] Ring(Vector2[] outline, Vector2 scale, Vector2 shift, float height) =>
        [.. outline.Select(corner => new Vector3((corner * scale) + shift, height))];

    /// <summary>A ring of corners, each moved inwards by the same distance from both its sides.</summary>
    private static Vector3[] Inset(Vector3[] ring, float by)
    {
        var inner = new Vector3[ring.Length];
        for (var i = 0; i < ring.Length; i++)
        {
            var before = Inwards(ring[(i + ring.Length - 1) % ring.Length], ring[i]);
            var after = Inwards(ring[i], ring[(i + 1) % ring.Length]);
            // Dividing by 1 plus the dot product gives both sides the same inset: on a straight
            // line the two directions add up to 2 and are halved, and at a right angle the corner
            // moves by along each. The floor of 0.2 limits how far very sharp corners travel.
            inner[i] = ring[i] + ((before + after) * (by / Math.Max(0.2f, 1 + Vector3.Dot(before, after))));
        }
        return inner;
    }

    /// <summary>
    /// Turns the edge a quarter to the left, which is inwards only for counter-clockwise rings: an
    /// edge along +x gives +y. The two corners must not coincide.
    /// </summary>
    private static Vector3 Inwards(Vector3 from, Vector3 to) => Vector3.Normalize(new Vector3(from.Y - to.Y, to.X - from.X, 0));

    /// <summary>The direction an outline's step faces, shared with its neighbour unless there is an edge between them.</summary>
    private static Vector2 Slope(Vector2[] outline, int step, int neighbour)
    {
        var own = Facing(outline[step], outline[step + 1]);
        // The first and last steps have no neighbour on one side and keep their own direction
        // there.
        if (neighbour < 0 || neighbour + 1 >= outline.Length)
            return own;
        var other = Facing(outline[neighbour], outline[neighbour + 1]);
        // Steps that differ by less than about 37 degrees share a blended direction and shade
        // smoothly; sharper bends stay visible as edges.
        return Vector2.Dot(own, other) > 0.8f ? Vector2.Normalize(own + other) : own;
    }

    /// <summary>
    /// Turns the step a quarter to the right: one that rises faces away from the axis, and a level
    /// one running inwards faces up.
    /// </summary>
    private static Vector2 Facing(Vector2 from, Vector2 to) => Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X));
}
