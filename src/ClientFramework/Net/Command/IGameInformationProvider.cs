namespace Solvane.ClientFramework.Net;

/// <summary>What the server link asks about the running client.</summary>
public interface IGameInformationProvider
{
    string? GetUserLanguageCode();

    string? GetPlatform();

    string? GetSwrveId();

    string? GetCloudKey();

    string GetPreferenceKeyPrefix();

    string? GetDeviceUid();

    string? GetUserAgent();

    string? GetLoginKey();

    /// <summary>The full path of a data file.</summary>
    string? GetDataStorePath(string fileName);

    IServerEnvironment GetServerEnvironment();

    /// <summary>What the server calls itself; null until it has said so.</summary>
    string? GetServerVersion() => null;
}
