namespace Solvane.ClientCore.Data;

/// <summary>A fixed list of references that reads as the documents they name.</summary>
public sealed class LazyMoldArray<T>
    where T : JsonGameMold
{
    public T? this[int index] => null;
}
