namespace Solvane.Widgets;

/// <summary>What this build is.</summary>
public static class GameBuildInfo
{
    public const string buildVersion = "15.5.0";

    /// <summary>The servers that the deployment's settings choose.</summary>
    public static ServerEnvironment serverEnvironment => SolvaneServerEnvironment.Of(DeploymentSettings.Current.Environment);
}

/// <summary>The servers that a build can talk to.</summary>
public static class SolvaneServerEnvironment
{
    public static ServerEnvironment Live => Of(ServerType.Live);

    public static ServerEnvironment Staging => Of(ServerType.Staging);

    public static ServerEnvironment Dev => Of(ServerType.Dev);

    public static ServerEnvironment Of(ServerType type) =>
        new(type, DeploymentSettings.Current.ServerOf(type), type.ToString().ToLowerInvariant(), GameBuildInfo.buildVersion);
}
