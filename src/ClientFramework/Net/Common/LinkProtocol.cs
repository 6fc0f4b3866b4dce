namespace Solvane.ClientFramework.Net;

/// <summary>
/// Which orders and answers client and server understand. The number goes up by one with a change after which an older game cannot play on
/// a new server, or a new game on an older server; the player then reads which of the two has to be updated.
/// </summary>
public static class LinkProtocol
{
    /// <summary>Whoever tells no number has this one.</summary>
    public const int First = 1;

    public const int Current = First;
}
