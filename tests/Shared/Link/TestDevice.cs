/*
 * Answers the link's questions about its device with fixed values, except for the server, which is
 * given at construction, and the login key.
 */
namespace Solvane.Tests;

/// <summary>A client's device as the server link sees it.</summary>
public sealed class TestDevice(string server) : IGameInformationProvider
{
    private readonly ServerEnvironment environment = new(ServerType.Dev, server, "dev", "15.5.0");

    /// <summary>
    /// GetLoginKey reads this at each call, so a test can change the key midway.
    /// </summary>
    public string LoginKey { get; set; } = "key";

    public string GetUserLanguageCode() => "en-US";

    public string GetPlatform() => "test";

    public string? GetSwrveId() => null;

    public string? GetCloudKey() => "";

    public string GetPreferenceKeyPrefix() => "";

    public string GetDeviceUid() => "device";

    public string GetUserAgent() => "tests";

    public string GetLoginKey() => LoginKey;

    public string GetDataStorePath(string fileName) => fileName;

    public IServerEnvironment GetServerEnvironment() => environment;
}
