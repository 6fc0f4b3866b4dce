using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Solvane.GameModel.Data;

/// <summary>A fixed list of references that reads as the documents they name.</summary>
public sealed class LazyMoldArray<T> : IEnumerable<T?>
    where T : JsonGameMold, new()
{
    private readonly LazyMold<T>?[] array;

    private LazyMoldArray(LazyMold<T>?[] array) => this.array = array;

    public int Length => array.Length;

    public T? this[int index] => array[index]?.GetMold();

    /// <summary>The references themselves, for those who need no document yet.</summary>
    public IReadOnlyList<LazyMold<T>?> References => array;

    [return: NotNullIfNotNull(nameof(array))]
    public static LazyMoldArray<T>? Create(LazyMold<T>?[]? array) => array == null ? null : new LazyMoldArray<T>(array);

    public IEnumerator<T?> GetEnumerator()
    {
        foreach (LazyMold<T>? one in array)
            yield return one?.GetMold();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
