namespace Solvane.ClientCore.Data;

/// <summary>A document's reference to a template, looked up when it is first used.</summary>
public sealed class LazyMold<T>
    where T : JsonGameMold
{
    public T? GetMold() => null;
}
