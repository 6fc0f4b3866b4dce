using System.Runtime.CompilerServices;

namespace Solvane.ClientCore.Session;

public static class FetchedExtensions
{
    /// <summary>What each component waits for, one thing of a kind.</summary>
    private static readonly ConditionalWeakTable<Component, Dictionary<Type, object>> waits = [];

    /// <summary>
    /// Hands over what was asked for, now or as soon as it comes, and null when it does not come. Nothing is handed to a component that is
    /// hidden or gone by then, that was hidden in between and may be shown for something else, or that has asked for another one of the
    /// same kind since. Whoever comes back from under another window asks anew.
    /// </summary>
    /// <example><code>this.Await(Player.GetContainer(uid)!.Player, player => header.Text = player?.Name ?? "");</code></example>
    public static void Await<T>(this Component owner, Fetched<T> wanted, Action<T?> callback)
        where T : class => Await(owner, wanted.WhenAnswered, callback);

    /// <summary>
    /// The same for what has to be true now, such as where somebody lives: an answer that is on its way counts, not the one before.
    /// </summary>
    /// <example><code>
    /// known.ForcePlayerLookup();
    /// this.AwaitLatest(known.Player, ShowTroops);
    /// </code></example>
    public static void AwaitLatest<T>(this Component owner, Fetched<T> wanted, Action<T?> callback)
        where T : class => Await(owner, wanted.WhenSettled, callback);

    private static void Await<T>(Component owner, Action<Action<T?>> whenKnown, Action<T?> callback)
        where T : class
    {
        var wait = new object();
        Dictionary<Type, object> own = waits.GetValue(owner, static owner =>
        {
            Dictionary<Type, object> none = [];
            owner.WhileEnabled(() => { }, none.Clear);
            return none;
        });
        own[typeof(T)] = wait;
        bool isLate = false;
        whenKnown(value =>
        {
            if (!isLate || (owner.IsActiveAndEnabled && own.GetValueOrDefault(typeof(T)) == wait))
                callback(value);
        });
        isLate = true;
    }
}
