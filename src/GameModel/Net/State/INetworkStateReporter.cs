namespace Solvane.GameModel.Net;

/// <summary>Remembers what went wrong on the link, and tells the server how the client stands.</summary>
public interface INetworkStateReporter
{
    LastEntries<NetworkError> GetLastErrors();

    void SendNetworkReport();
}
