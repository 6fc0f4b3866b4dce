namespace Solvane.ClientFramework.Threading;

/// <summary>
/// What the client has once for the whole program: its game, its clock, its documents. A server may run in the same program; it has others
/// for each player whom it serves, and must never take the client's for them.
/// </summary>
public static class ClientOwned
{
    private static readonly AsyncLocal<bool> isHidden = new();

    /// <summary>From here on, and on every thread that takes part, nothing of the client's is to be found.</summary>
    public static void Hide() => isHidden.Value = true;

    /// <summary>Gives the client's work what belongs to it.</summary>
    /// <exception cref="InvalidOperationException">A server asks, while it serves nobody.</exception>
    public static T? Find<T>(T? owned)
        where T : class => isHidden.Value
        ? throw new InvalidOperationException($"The server asks for the client's {typeof(T).Name}, since it serves nobody.")
        : owned;
}
