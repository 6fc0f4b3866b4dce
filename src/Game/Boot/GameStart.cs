namespace Solvane.Game.Boot;

/// <summary>What must be known before the first scene is read.</summary>
public static class GameStart
{
    /// <summary>The scene that the program opens.</summary>
    public const string FirstScene = "Login Scene";

    private static bool isPrepared;

    public static void Prepare(DeploymentSettings settings)
    {
        DeploymentSettings.Current = settings;
        HostPlatform.Current = new HostPlatform
        {
            IsMobileBuild = false,
            HasDesktopSettings = true,
            QuitEndsProgram = true,
            SupportsRewardedVideo = false,
            AccountLinks = [SocialLinkType.Tarnwick, SocialLinkType.FacebookStandalone, SocialLinkType.GooglePlayStandalone, SocialLinkType.Steam],
        };
        if (isPrepared)
            return;
        isPrepared = true;
        TranslateScript.Register();
    }
}
