namespace Solvane.ClientCore.Loading;

/// <summary>What a platform's own sign-in tells of the player.</summary>
public interface IPlatformUserData;

/// <summary>A platform that signs its players in by itself.</summary>
public interface IPlatformProvider
{
    /// <summary>Null when the platform has none.</summary>
    string? GetDeviceKey();

    /// <summary>False when the platform's player is another one than the game's.</summary>
    bool ValidatePlatformId(IPlatformUserData? userData, Player player);

    /// <summary>Links the account if it is not linked yet; true when that is under way, and the callback tells how it ended.</summary>
    bool AttemptAccountLink(Action<bool> linked, IPlatformUserData? userData, Player player);
}

public interface IPlatformProviderInformation
{
    IReadOnlyList<IPlatformProvider> GetPlatformProviders();
}
