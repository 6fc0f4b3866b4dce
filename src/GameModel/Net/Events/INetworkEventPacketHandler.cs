namespace Solvane.GameModel.Net;

/// <summary>Reads packets of some types.</summary>
public interface INetworkEventPacketHandler : IDisposable
{
    bool HandlesEventType(string type);

    /// <param name="moldManager">The server's documents.</param>
    /// <param name="root">The whole packet.</param>
    void ParseEvent(MoldManager moldManager, JsonData root);

    /// <summary>The connection was lost, and with it what was known about it.</summary>
    void Reset()
    {
    }

    void IDisposable.Dispose()
    {
    }
}
