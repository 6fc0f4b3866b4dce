/*
 * Fills in the data folder, user agent and memory class once, at construction, from what
 * Application and HostPlatform report.
 */
namespace Solvane.Game.Boot;

/// <summary>What the machine tells of itself.</summary>
public sealed class GameInformationEngine : GameInformation
{
    private const int LongestUserAgent = 64;

    public GameInformationEngine(IServerEnvironment environment)
        : base(environment)
    {
        PersistentDataPath = Application.DataFolder;
        string agent = $"{Application.DeviceModel} | {HostPlatform.Current.PlatformWord}";
        // A shorter text is kept whole, since slicing past its end would throw; one of 80
        // characters loses its last 16.
        UserAgent = agent[..Math.Min(agent.Length, LongestUserAgent)];
        // The first matching bound wins: 2048 megabytes is Medium, and 3000 is already UltraHigh.
        MemoryAvailability = Application.MemoryMegabytes switch
        {
            < 1600 => MemoryAvailability.Low,
            < 2100 => MemoryAvailability.Medium,
            < 3000 => MemoryAvailability.High,
            _ => MemoryAvailability.UltraHigh,
        };
    }

    public override string? GetSwrveId() => DeviceUID;
}
