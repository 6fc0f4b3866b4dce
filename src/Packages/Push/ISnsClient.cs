namespace Solvane.Packages.Push;

/// <summary>
/// The service that delivers the server's messages to devices, each at an endpoint of its own. It is called off the main thread, waits for
/// the answers, and throws what went wrong.
/// </summary>
public interface ISnsClient
{
    /// <summary>What this game is called there; its endpoints begin in the same way.</summary>
    string PlatformArn { get; }

    /// <exception cref="ArgumentException">The device has an endpoint already, which the message names.</exception>
    string CreatePlatformEndpoint(string token, string userData);

    IReadOnlyDictionary<string, string> GetEndpointAttributes(string endpoint);

    void SetEndpointAttributes(string endpoint, IReadOnlyDictionary<string, string> attributes);
}
