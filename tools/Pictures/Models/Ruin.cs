/*
 * Builds a damaged copy of a mesh and leaves the source mesh as it was. Of drops some of the
 * higher triangles, bends the rest with Shift, swaps their materials for Burnt ones and then
 * places up to five copies of the fire mesh, some of them at heights that Top finds by casting a
 * ray down. Damage comes from Noise with fixed seeds, so the same model is always ruined in the
 * same way.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>Shows a model after an attack: bent, burnt, with its lights out and fires still burning.</summary>
public static class Ruin
{
    private const float Bend = 0.34f;

    public static Mesh Of(Mesh mesh, Mesh fire)
    {
        // Gives all triangles of one material the same burnt copy.
        var (ruin, burnt) = (new Mesh(), new Dictionary<Material, Material>());
        // The shift depends only on the place, so corners that touch move together and no cracks
        // open.
        Corner Bent(Corner corner) => corner with { Place = corner.Place + Shift(corner.Place) };
        foreach (var triangle in mesh.Triangles)
        {
            var middle = (triangle.A.Place + triangle.B.Place + triangle.C.Place) / 3;
            // Decided at the triangle's unbent middle; anything with its middle at 0.5 or lower
            // stays, so the base has no holes.
            if (middle.Z > 0.5f && Noise.Rough(new Vector2(middle.X + (middle.Z * 1.7f), middle.Y - middle.Z) * 1.1f, 2, 200) > 0.66f)
                continue;
            if (!burnt.TryGetValue(triangle.Material, out var material))
                burnt.Add(triangle.Material, material = Burnt(triangle.Material));
            ruin.Triangles.Add(new Triangle(Bent(triangle.A), Bent(triangle.B), Bent(triangle.C), material));
        }
        // Max throws on an empty sequence, so the mesh needs at least one triangle.
        var highest = mesh.Triangles.Max(triangle => triangle.A.Place.Z);
        for (var i = 0; i < 5; i++)
        {
            var place = new Vector3((Noise.Cell(i, 1, 201) - 0.5f) * 2.4f, (Noise.Cell(i, 2, 201) - 0.5f) * 2.4f, 0.12f);
            // The first three fires sit on the bent surface, the other two near the ground. Top
            // builds its tree anew at each call, so it sees what the ruin holds at that moment.
            place.Z = i < 3 ? Top(ruin, place) : 0.12f;
            // Scaling comes first; the other way round it would also move the fire's place.
            if (place.Z < highest)
                ruin.Add(fire, Matrix4x4.CreateScale(0.7f + (0.5f * Noise.Cell(i, 3, 201))) * Matrix4x4.CreateTranslation(place));
        }
        return ruin;
    }

    private static Vector3 Shift(Vector3 place)
    {
        // Nothing at or below 0.15 moves, so the foot stays put. The strength grows up to a height
        // of 1.75, where it reaches 0.34 * 1.6 = 0.544.
        var strength = Bend * Math.Clamp(place.Z - 0.15f, 0, 1.6f);
        var at = new Vector2(place.X + place.Z, place.Y - (place.Z * 0.5f)) * 0.55f;
        // Sideways shifts are centred on zero, while subtracting 0.75 makes the vertical one
        // mostly sink.
        return new Vector3(Noise.Rough(at, 2, 202) - 0.5f, Noise.Rough(at, 2, 203)
            - 0.5f, (Noise.Rough(at, 2, 204) - 0.75f) * 0.8f) * strength;
    }

    /// <summary>The height of the model's surface above a place.</summary>
    private static float Top(Mesh mesh, Vector3 place) =>
        new RayTree(mesh.Triangles).Find(place with { Z = 50 }, -Vector3.UnitZ, 60, false, out var hit) ? 50 - hit.Distance : 0.1f;

    private static Material Burnt(Material material) => new()
    {
        Name = material.Name, Colour = material.Colour, Other = material.Other, Tile = material.Tile, Glow = default,
        Shine = material.Shine * 0.3f, Mirror = 0, Grain = material.Grain + 0.15f,
        Pattern = (Material own, Vector2 at, ref Look look) =>
        {
            // Runs first so that the soot lies over the finished pattern.
            material.Pattern(own, at, ref look);
            var soot = Noise.Step(0.34f, 0.62f, Noise.Rough(at * 1.3f, 4, 205));
            look.Colour = Vector3.Lerp(look.Colour * 0.62f, new Vector3(0.012f, 0.011f, 0.012f), soot * 0.9f);
            // Cleared again, because a pattern such as Windows sets it by itself.
            look.Mirror = 0;
            // Embers glow only in a narrow range of soot, which forms thin lines along the edges
            // of burnt patches.
            if (soot is > 0.42f and < 0.5f)
                look.Glow = new Vector3(1.1f, 0.26f, 0.03f) * Noise.Rough(at * 5, 2, 206);
        },
    };
}
