namespace Solvane.ClientCore.Session;

/// <summary>
/// What this program runs on, as far as the game makes a difference. Nothing else asks. The defaults are a player's mobile device; the
/// program says at its start what it is.
/// </summary>
public sealed record HostPlatform
{
    public static HostPlatform Current { get; set; } = new();

    /// <summary>How the client calls its platform and its receipts before the server.</summary>
    public string PlatformWord { get; init; } = "samsung";

    public bool IsEditor { get; init; }

    public bool IsAndroid { get; init; }

    /// <summary>The device's own resolution and quality count, not those that the player chooses.</summary>
    public bool IsMobileBuild { get; init; } = true;

    /// <summary>Window size, picture quality and keys can be set, and the game can be left.</summary>
    public bool HasDesktopSettings { get; init; }

    /// <summary>Leaving the game ends the program instead of putting it aside.</summary>
    public bool QuitEndsProgram { get; init; }

    public bool SupportsRewardedVideo { get; init; } = true;

    /// <summary>The accounts that a player can link.</summary>
    public IReadOnlyList<SocialLinkType> AccountLinks { get; init; } =
        [SocialLinkType.Tarnwick, SocialLinkType.FacebookMobile, SocialLinkType.GooglePlayMobile];
}
