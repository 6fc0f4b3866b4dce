namespace Solvane.ClientFramework.Utils;

/// <summary>Runs what belongs to many: a part that fails is logged and costs the others nothing.</summary>
/// <example><c>Guarded.Each(player.marches, march => march.Resume());</c></example>
public static class Guarded
{
    /// <summary>Does it for everything that is in the list now.</summary>
    public static void Each<T>(IEnumerable<T> items, Action<T> action)
    {
        foreach (T item in items.ToArray())
            Run(item, action);
    }

    /// <param name="action">What may fail.</param>
    /// <param name="log">Where a failure is written; without one the game's log, which is silent while there is no game.</param>
    /// <returns>False when it failed.</returns>
    public static bool Run(Action action, ILogger? log = null) => Run(action, static all => all(), log);

    /// <inheritdoc cref="Run(Action, ILogger?)"/>
    /// <param name="subject">What it is done to. Whoever does much needs no new action for each.</param>
    public static bool Run<T>(T subject, Action<T> action, ILogger? log = null)
    {
        try
        {
            action(subject);
            return true;
        }
        catch (Exception e)
        {
            (log ?? LogPlace.Game).MessageLogException(e);
            return false;
        }
    }
}
