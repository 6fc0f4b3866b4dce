namespace Solvane.ClientFramework.Net;

/// <summary>What a received packet holds.</summary>
public enum TcpPacketType
{
    Binary = 0,
    Text = 1,
    Ping = 2,
    Json = 3,
}

/// <summary>Compares packet types by their numbers.</summary>
public sealed class TcpMessageTypeComparer : IEqualityComparer<TcpPacketType>
{
    public bool Equals(TcpPacketType x, TcpPacketType y) => x == y;

    public int GetHashCode(TcpPacketType type) => (int)type;
}
