using System.Numerics;

namespace Solvane.Pictures;

/// <summary>The one smooth surface of bodies that grow together: faces, hair, limbs.</summary>
public sealed class BlendSurface
{
    private const float GradientStep = 0.002f;

    private readonly IReadOnlyList<BlendPart> parts;
    private readonly float cell;
    private readonly Vector3 low;
    private readonly int wide;
    private readonly int deep;
    private readonly int tall;

    /// <summary>From one place of the grid to the next in each direction.</summary>
    private readonly int[] steps;

    /// <summary>How far each place of the grid is from the surface; inside it less than 0.</summary>
    private readonly float[] values;
    private readonly Dictionary<int, Corner> corners = [];

    /// <param name="parts">Later ones are added to earlier ones.</param>
    /// <param name="cell">How fine the surface is.</param>
    public BlendSurface(IReadOnlyList<BlendPart> parts, float cell)
    {
        (this.parts, this.cell) = (parts, cell);
        // Where bodies meet, the surface swells beyond each of them.
        var swelling = new Vector3((cell * 3) + parts.Max(part => part.Soft));
        low = parts.Where(part => !part.Cuts).Select(part => part.Low).Aggregate(Vector3.Min) - swelling;
        var high = parts.Where(part => !part.Cuts).Select(part => part.High).Aggregate(Vector3.Max) + swelling;
        (wide, deep, tall) = ((int)((high.X - low.X) / cell) + 1, (int)((high.Y - low.Y) / cell) + 1, (int)((high.Z - low.Z) / cell) + 1);
        steps = [1, wide, wide * deep];
        values = new float[wide * deep * tall];
        Parallel.For(0, tall, z =>
        {
            for (var i = 0; i < wide * deep; i++)
                values[(z * wide * deep) + i] = Distance(low + (new Vector3(i % wide, i / wide, z) * cell));
        });
    }

    /// <param name="material">What all of it is made of.</param>
    public Mesh Build(Material material)
    {
        var mesh = new Mesh();
        for (var z = 1; z < tall - 1; z++)
        {
            for (var y = 1; y < deep - 1; y++)
            {
                for (var x = 1; x < wide - 1; x++)
                    AddFaces(mesh, material, x + (y * wide) + (z * wide * deep));
            }
        }
        return mesh;
    }

    /// <summary>One between the four cells around each edge that the surface crosses.</summary>
    private void AddFaces(Mesh mesh, Material material, int at)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            if (values[at] < 0 == values[at + steps[axis]] < 0)
                continue;
            var (one, other) = (steps[(axis + 1) % 3], steps[(axis + 2) % 3]);
            mesh.Curved(material, CornerIn(at), CornerIn(at - one), CornerIn(at - one - other), CornerIn(at - other));
        }
    }

    private Corner CornerIn(int at)
    {
        if (corners.TryGetValue(at, out var known))
            return known;
        var found = low + ((new Vector3(at % wide, at / wide % deep, at / (wide * deep)) + FindMiddle(at)) * cell);
        return corners[at] = new Corner(found, Normal(found), new Vector2(found.X, found.Z));
    }

    /// <summary>Between all places where the surface crosses an edge of the cell.</summary>
    private Vector3 FindMiddle(int at)
    {
        var (sum, crossings) = (Vector3.Zero, 0);
        for (var corner = 0; corner < 8; corner++)
        {
            for (var axis = 0; axis < 3; axis++)
            {
                if ((corner >> axis & 1) != 0)
                    continue;
                var from = at + ((corner & 1) * steps[0]) + ((corner >> 1 & 1) * steps[1]) + ((corner >> 2 & 1) * steps[2]);
                var (near, far) = (values[from], values[from + steps[axis]]);
                if (near < 0 == far < 0)
                    continue;
                var place = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2 & 1);
                place[axis] += near / (near - far);
                (sum, crossings) = (sum + place, crossings + 1);
            }
        }
        return sum / crossings;
    }

    private Vector3 Normal(Vector3 at) => Vector3.Normalize(new Vector3(
        Distance(at + (Vector3.UnitX * GradientStep)) - Distance(at - (Vector3.UnitX * GradientStep)),
        Distance(at + (Vector3.UnitY * GradientStep)) - Distance(at - (Vector3.UnitY * GradientStep)),
        Distance(at + (Vector3.UnitZ * GradientStep)) - Distance(at - (Vector3.UnitZ * GradientStep))));

    private float Distance(Vector3 at)
    {
        var all = float.MaxValue;
        foreach (var part in parts)
        {
            var own = part.Distance(at);
            all = part.Cuts ? -Union(-all, own, part.Soft) : Union(all, own, part.Soft);
        }
        return all;
    }

    /// <summary>The smaller distance, rounded where both are alike.</summary>
    private static float Union(float one, float other, float soft)
    {
        var close = Math.Max(soft - Math.Abs(one - other), 0) / soft;
        return Math.Min(one, other) - (close * close * soft / 4);
    }
}
