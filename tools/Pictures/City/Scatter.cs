/*
 * Walks a grid along the view's directions and plants at most one tree or rock per cell. Each
 * cell's numbers come from Noise.Cell, with a separate last argument for every decision, so shift,
 * kind, size and turn do not follow one another. Land must already be built, because both the
 * choice and the height come from Land.Measure.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>Plants trees and lays rocks where the land is free: woods on the grass, single stones towards the mountains.</summary>
public sealed class Scatter(ModelBook models, Land land, GroundCover cover)
{
    private const float Step = 0.95f;
    private static readonly string[] trees = ["pine", "pine_tall", "leaf_tree"], stones = ["rock", "rock_flat"];

    public void Plant(Mesh mesh, CityPlan plan)
    {
        var parts = trees.Concat(stones).ToDictionary(name => name, name => models.Build(name, 1, new Dictionary<string, string>()));
        var (wide, deep) = (plan.Width / plan.Unit / 2, (plan.Height / plan.Unit) + 8);
        for (var right = -wide; right < wide; right += Step)
        {
            for (var into = -deep; into < deep; into += Step)
            {
                var (column, row) = ((int)MathF.Floor(right / Step), (int)MathF.Floor(into / Step));
                var place = (View.Right * (right + (Noise.Cell(column, row, 100) * Step)))
                    + (View.Into * (into + (Noise.Cell(column, row, 101) * Step)));
                var at = new Vector2(place.X, place.Y);
                if (Choose(at, Noise.Cell(column, row, 102)) is not { } kind)
                    continue;
                var scale = 0.75f + (0.6f * Noise.Cell(column, row, 103));
                // Scale and turn come before the move, or they would act on the position too. The
                // part sits 0.03 deep in the ground.
                mesh.Add(parts[kind], Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationZ(Noise.Cell(column, row, 104) * MathF.Tau)
                    * Matrix4x4.CreateTranslation(at.X, at.Y, land.Measure(at).Height - 0.03f));
            }
        }
    }

    private string? Choose(Vector2 at, float chance)
    {
        var (height, inland, _) = land.Measure(at);
        if (cover.Free(at) < 0.7f || inland < 1.6f || height > 4.5f)
            return null;
        var wood = Noise.Step(0.50f, 0.62f, Noise.Rough(at / 5, 3, 105)) * Noise.Step(26, 31, Math.Max(Math.Abs(at.X), Math.Abs(at.Y)));
        // The bar is 0.03 in the open and at most 0.88 in thick wood. The same number then picks
        // the kind: 0.021 gives 20, a leaf_tree on low ground but a pine above 1.2, where only the
        // first two kinds grow.
        if (chance < (wood * 0.85f) + 0.03f)
            return trees[(int)(chance * 997) % (height > 1.2f ? 2 : 3)];
        // Starts above the highest bar for trees, so a wood never takes a stone's place.
        return chance > 0.975f ? stones[(int)(chance * 997) % 2] : null;
    }
}
