namespace Solvane.GameModel.Data;

/// <summary>Containers by id, made when first asked for. How many to keep and which to drop is up to the concrete cache.</summary>
public abstract class BaseSystemCache<T>
    where T : class
{
    protected readonly Dictionary<long, T> cache = [];

    public int Limit { get; protected set; }

    /// <param name="uid">The id whose container is wanted.</param>
    /// <param name="refreshTime">How often the container asks the server again, in seconds.</param>
    public virtual T GetContainer(long uid, long refreshTime)
    {
        if (!cache.TryGetValue(uid, out T? container))
            cache[uid] = container = CreateContainer(uid, refreshTime);
        return container;
    }

    public void ClearCache() => cache.Clear();

    public bool RemoveFromCache(long uid) => cache.Remove(uid);

    public bool HasContainer(long uid) => cache.ContainsKey(uid);

    protected abstract T CreateContainer(long uid, long refreshTime);
}
