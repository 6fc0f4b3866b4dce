namespace Solvane.ClientFramework.Net;

/// <summary>Carries requests to the server over one protocol.</summary>
public interface ICommandProtocolHandler
{
    /// <summary>False when the request was not taken.</summary>
    bool Send(NetCommandRequest request);
}
