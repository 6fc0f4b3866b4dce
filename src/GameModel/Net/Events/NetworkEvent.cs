namespace Solvane.GameModel.Net;

/// <summary>Something that the server tells the player. Each kind reads what it needs while it is made.</summary>
public abstract class AbstractNetworkEvent(NetworkEventData source) : EventArgs
{
    public readonly string? key = source.Key;
    public readonly string? type = source.Type;

    /// <summary>The server second in which it happened.</summary>
    public readonly long timestamp = source.Timestamp;

    /// <summary>The server sends it again until the client says that it has it.</summary>
    public readonly bool acknowledge = source.Acknowledge;
}

/// <summary>An event without data of its own, or of a kind that this client does not know.</summary>
public sealed class NetworkEvent(NetworkEventData source) : AbstractNetworkEvent(source);
