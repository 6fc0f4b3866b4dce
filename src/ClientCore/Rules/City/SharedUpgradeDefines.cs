namespace Solvane.ClientCore.Rules;

/// <summary>What the configuration says about upgrades, taken over when it arrives.</summary>
public static class SharedUpgradeDefines
{
    /// <summary>Whether upgrade commands name the level that the client believes in.</summary>
    public static bool SyncUpgradeLevels { get; private set; } = true;

    /// <summary>Whether an ally's help is a share of the time that the upgrade took at its start.</summary>
    public static bool UseInitialTimeForHelps { get; private set; }

    public static void Init(ServerConfig? config)
    {
        SyncUpgradeLevels = GetSyncUpgradeLevels(config);
        UseInitialTimeForHelps = GetUseInitialTimeForHelps(config);
    }

    public static bool GetSyncUpgradeLevels(ServerConfig? config) => ServerConfigKeys.SyncUpgradeLevels.Read(config);

    public static bool GetUseInitialTimeForHelps(ServerConfig? config) => ServerConfigKeys.UseInitialTimeForHelps.Read(config);
}
