namespace Solvane.ClientFramework.Threading;

/// <summary>Collects items from any thread; the one consumer takes all of them at once.</summary>
public sealed class DoubleBufferList<T>
{
    private readonly Lock listLock = new();
    private List<T> input = [];
    private List<T> output = [];
    private volatile bool hasInput;

    public void Add(T item)
    {
        lock (listLock)
        {
            hasInput = true;
            input.Add(item);
        }
    }

    /// <summary>Everything added since the last call, in order; the list stays untouched until the next call.</summary>
    public List<T> Swap()
    {
        lock (listLock)
        {
            (input, output) = (output, input);
            input.Clear();
            hasInput = false;
            return output;
        }
    }

    public bool HasInput() => hasInput;
}
