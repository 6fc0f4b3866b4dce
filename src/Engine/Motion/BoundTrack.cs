/*
 * Finds the two keys around a moment and leaves it to the derived track to set a value from them.
 * SmoothTrack mixes the two values along an ease, while SteppedTrack takes the earlier one as it
 * is.
 */
namespace Solvane.Engine;

/// <summary>A track that knows the field it sets.</summary>
internal abstract class BoundTrack(float[] times)
{
    public void Show(float time)
    {
        // Needs times in ascending order, and ends at the first key later than the moment. With
        // keys at 0, 1 and 3, time 2 gives keys 1 and 2 and a share of 0.5. Before the first key
        // or from the last one on, that key's value holds.
        var next = 0;
        while (next < times.Length && times[next] <= time)
            next++;
        if (next == 0)
            Show(0, 0, 0);
        else if (next == times.Length)
            Show(next - 1, next - 1, 0);
        else
            Show(next - 1, next, (time - times[next - 1]) / (times[next] - times[next - 1]));
    }

    protected abstract void Show(int key, int next, float share);
}

/// <summary>Goes smoothly from key to key.</summary>
internal sealed class SmoothTrack<T>(float[] times, T[] values, Ease ease, Action<T> set, Func<T, T, float, T> mix) : BoundTrack(times)
{
    protected override void Show(int key, int next, float share) =>
        set(key == next ? values[key] : mix(values[key], values[next], Easing.At(ease, share)));
}

/// <summary>Keeps each value until the next key.</summary>
internal sealed class SteppedTrack(float[] times, object?[] values, Action<object?> set) : BoundTrack(times)
{
    protected override void Show(int key, int next, float share) => set(values[key]);
}
