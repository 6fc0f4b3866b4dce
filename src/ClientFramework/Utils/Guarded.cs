namespace Solvane.ClientFramework.Utils;

/// <summary>Runs what belongs to many: a part that fails is logged and costs the others nothing.</summary>
/// <example><c>Guarded.Each(player.marches, march => march.Resume());</c></example>
public static class Guarded
{
    /// <summary>Does it for everything that is in the list now.</summary>
    public static void Each<T>(IEnumerable<T> items, Action<T> action)
    {
        foreach (T item in items.ToArray())
            Run(() => action(item));
    }

    /// <summary>False when it failed.</summary>
    public static bool Run(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            return false;
        }
    }
}
