namespace Solvane.Game.Boot;

/// <summary>What must be known before the first scene is read.</summary>
public static class GameStart
{
    /// <summary>The scene that the program opens.</summary>
    public const string FirstScene = "Login Scene";

    private const string LinkScheme = "solvane://";

    private static bool isPrepared;

    /// <summary>Whether an argument of the program is the address of a link that leads to the game.</summary>
    public static bool IsDeepLink(string argument) => argument.StartsWith(LinkScheme, StringComparison.OrdinalIgnoreCase);

    public static void Prepare(DeploymentSettings settings)
    {
        DeploymentSettings.Current = settings;
        HostPlatform.Current = new HostPlatform
        {
            IsMobileBuild = false,
            HasDesktopSettings = true,
            QuitEndsProgram = true,
            SupportsRewardedVideo = false,
            AccountLinks =
                [SocialLinkType.Tarnwick, SocialLinkType.FacebookStandalone, SocialLinkType.GooglePlayStandalone, SocialLinkType.Steam],
        };
        if (isPrepared)
            return;
        isPrepared = true;
        TranslateScript.Register();
    }
}
