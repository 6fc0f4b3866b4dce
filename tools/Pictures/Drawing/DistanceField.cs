/*
 * Turns a mask into distances from its edge, and softens such fields. Inside runs Transform down
 * the columns and then along the rows, which together give exact squared distances, and takes the
 * root at the end. Smooth works in the same way with Average, one direction at a time.
 */
namespace Solvane.Pictures;

/// <summary>Distances to the edge of a mask, and the smoothing that goes with them.</summary>
public static class DistanceField
{
    /// <summary>
    /// Stands for no edge found yet. A mask without any outside pixel ends up at about 3162, its
    /// root.
    /// </summary>
    private const float Far = 1e7f;

    /// <summary>For every pixel inside the mask the distance to the nearest pixel outside, in pixels.</summary>
    public static float[] Inside(float[] alpha, int width, int height)
    {
        var field = new float[alpha.Length];
        for (var i = 0; i < field.Length; i++)
            field[i] = alpha[i] < 0.5f ? 0 : Far;
        var line = new float[Math.Max(width, height)];
        for (var x = 0; x < width; x++)
            Transform(field, line, x, width, height);
        for (var y = 0; y < height; y++)
            Transform(field, line, y * width, 1, width);
        // The pixel's own coverage replaces the last whole step: beside the outside, an alpha of
        // 0.7 gives 0.7, and a full pixel behind it gives 2.
        for (var i = 0; i < field.Length; i++)
            field[i] = field[i] == 0 ? 0 : MathF.Max(0, MathF.Sqrt(field[i]) - 1 + Math.Min(1, alpha[i]));
        return field;
    }

    /// <summary>Averages each value with its neighbours up to <paramref name="reach"/> away, three times.</summary>
    public static float[] Smooth(float[] values, int width, int height, int reach)
    {
        // The caller's array is one of the two buffers: every pass ends back in it, so it is
        // overwritten and returned.
        var (from, to) = (values, new float[values.Length]);
        for (var pass = 0; pass < 3; pass++)
        {
            for (var y = 0; y < height; y++)
                Average(from, to, y * width, 1, width, reach);
            for (var x = 0; x < width; x++)
                Average(to, from, x, width, height, reach);
        }
        return from;
    }

    private static void Average(float[] from, float[] to, int start, int step, int count, int reach)
    {
        var (sum, held) = (0f, 0);
        // Starts early to fill the window before the first result. Near the ends held counts only
        // values that exist, so with reach 1 the first result is the mean of two. The arrays must
        // differ, since values are read again when they leave the window.
        for (var i = -reach; i < count; i++)
        {
            if (i + reach < count)
            {
                sum += from[start + ((i + reach) * step)];
                held++;
            }
            if (i - reach - 1 >= 0)
            {
                sum -= from[start + ((i - reach - 1) * step)];
                held--;
            }
            if (i >= 0)
                to[start + (i * step)] = sum / held;
        }
    }

    /// <summary>Squared distances along one line: the lower envelope of a parabola standing on each value.</summary>
    private static void Transform(float[] field, float[] line, int start, int step, int count)
    {
        var (tops, bounds) = (new int[count], new float[count + 1]);
        for (var i = 0; i < count; i++)
            line[i] = field[start + (i * step)];
        var last = 0;
        (tops[0], bounds[0], bounds[1]) = (0, -Far, Far);
        for (var i = 1; i < count; i++)
        {
            var meet = Meet(line, i, tops[last]);
            // Drops parabolas that the new one hides. Values run from 0 to Far, so a crossing lies
            // no lower than about -Far / 2, and the first bound always stops the loop.
            while (meet <= bounds[last])
                meet = Meet(line, i, tops[--last]);
            last++;
            (tops[last], bounds[last], bounds[last + 1]) = (i, meet, Far);
        }
        // For the values Far, 0, Far the middle parabola rules the whole line and the result is 1,
        // 0, 1.
        for (int i = 0, top = 0; i < count; i++)
        {
            while (bounds[top + 1] < i)
                top++;
            var away = i - tops[top];
            field[start + (i * step)] = (away * away) + line[tops[top]];
        }
    }

    /// <summary>
    /// Where two parabolas cross: equal values at 2 and 6 meet at 4. The divisor is positive
    /// because i is always the later index.
    /// </summary>
    private static float Meet(float[] line, int i, int top) =>
        (line[i] + ((float)i * i) - (line[top] + ((float)top * top))) / (2f * (i - top));
}
