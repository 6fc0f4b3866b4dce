/*
 * Blurs the glow once narrowly and once widely, then mixes both into the colours and cover in
 * place, which is why it has to run before the picture is turned into bytes.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>Lets lit parts shine beyond their edges.</summary>
public static class Bloom
{
    public static void Add(Vector3[] colours, float[] cover, Vector3[] glow, int width, int height, float unit)
    {
        var spread = Spread(glow, width, height, Math.Max(1, (int)(unit * 0.045f)));
        var halo = Spread(glow, width, height, Math.Max(2, (int)(unit * 0.16f)));
        for (var i = 0; i < colours.Length; i++)
        {
            var light = (spread[i] * 0.30f) + (halo[i] * 0.42f);
            // The brightest channel decides how much the light covers, so a pure blue glow covers
            // as much as a white one.
            var strength = Math.Min(1, Math.Max(light.X, Math.Max(light.Y, light.Z)));
            if (strength < 0.004f)
                continue;
            // Where the picture is empty the light itself has to cover; where it is full it adds.
            colours[i] = Vector3.One
                - ((Vector3.One - Vector3.Min(colours[i], Vector3.One)) * (Vector3.One - Vector3.Min(light, Vector3.One)));
            // Cover 0.2 under strength 0.5 becomes 1 - 0.8 * 0.5 = 0.6. Colours are stored
            // multiplied by cover, so the next line keeps them from exceeding it.
            cover[i] = 1 - ((1 - cover[i]) * (1 - strength));
            colours[i] = Vector3.Min(colours[i], new Vector3(cover[i]));
        }
    }

    private static Vector3[] Spread(Vector3[] glow, int width, int height, int reach)
    {
        var parts = new float[3][];
        for (var part = 0; part < 3; part++)
        {
            var channel = part;
            parts[part] = DistanceField.Smooth([.. glow.Select(light => Math.Min(light[channel], 4))], width, height, reach);
        }
        return [.. parts[0].Select((red, i) => new Vector3(red, parts[1][i], parts[2][i]))];
    }
}
