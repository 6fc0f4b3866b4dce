/*
 * Sorts lamps into square cells over x and y, entering each lamp in all cells that the square
 * around its reach touches, so that LightAt has to look into one cell only.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>Finds the lamps near a place without asking all of them.</summary>
public sealed class LampGrid
{
    private const float Cell = 2;
    private readonly Dictionary<(int X, int Y), List<Lamp>> cells = [];

    public LampGrid(IEnumerable<Lamp> lamps)
    {
        foreach (var lamp in lamps)
        {
            // A lamp at x 1.5 with reach 1 spans 0.5 to 2.5 and so enters columns 0 and 1.
            var (low, high) = (At(lamp.Place - new Vector3(lamp.Reach)), At(lamp.Place + new Vector3(lamp.Reach)));
            for (var x = low.X; x <= high.X; x++)
            {
                for (var y = low.Y; y <= high.Y; y++)
                {
                    if (!cells.TryGetValue((x, y), out var near))
                        cells.Add((x, y), near = []);
                    near.Add(lamp);
                }
            }
        }
    }

    /// <summary>The coloured light that lamps throw on a surface.</summary>
    public Vector3 LightAt(Vector3 place, Vector3 normal)
    {
        var sum = Vector3.Zero;
        if (cells.Count == 0 || !cells.TryGetValue(At(place), out var near))
            return sum;
        foreach (var lamp in near)
        {
            var way = lamp.Place - place;
            var distance = way.Length();
            if (distance >= lamp.Reach || distance < 1e-4f)
                continue;
            // Light falls to a quarter at half the reach and to nothing at its end. Surfaces
            // turned away still get 0.12 of it.
            var fall = 1 - (distance / lamp.Reach);
            sum += lamp.Colour * (fall * fall * Math.Max(0.12f, Vector3.Dot(normal, way / distance)));
        }
        return sum;
    }

    /// <summary>
    /// Floor, unlike a plain cast, puts -0.5 into cell -1 instead of 0.
    /// </summary>
    private static (int X, int Y) At(Vector3 place) => ((int)MathF.Floor(place.X / Cell), (int)MathF.Floor(place.Y / Cell));
}
