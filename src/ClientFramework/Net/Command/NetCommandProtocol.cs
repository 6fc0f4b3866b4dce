/*
 * Protocols are the keys by which the command handler finds what sends a request; its constructor
 * registers Tcp alone, so looking up Http there would throw.
 */
namespace Solvane.ClientFramework.Net;

public enum NetCommandProtocol
{
    Tcp = 0,
    Http = 1,
}

public sealed class NetProtocolComparer : IEqualityComparer<NetCommandProtocol>
{
    public bool Equals(NetCommandProtocol x, NetCommandProtocol y) => x == y;

    /// <summary>
    /// Equal protocols give equal hashes, as the dictionary needs.
    /// </summary>
    public int GetHashCode(NetCommandProtocol protocol) => (int)protocol;
}

/// <summary>A request on its way over one protocol.</summary>
public sealed class NetRequestEventArgs(NetCommandRequest request, NetCommandProtocol protocol) : EventArgs
{
    public NetCommandRequest Request { get; } = request;

    public NetCommandProtocol Protocol { get; } = protocol;
}
