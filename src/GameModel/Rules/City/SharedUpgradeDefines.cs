namespace Solvane.GameModel.Rules;

/// <summary>What the configuration says about upgrades.</summary>
public static class SharedUpgradeDefines
{
    /// <summary>Whether upgrade commands name the level that the client believes in.</summary>
    public static bool SyncUpgradeLevels => ServerConfigKeys.SyncUpgradeLevels.Value;

    /// <summary>Whether an ally's help is a share of the time that the upgrade took at its start.</summary>
    public static bool UseInitialTimeForHelps => ServerConfigKeys.UseInitialTimeForHelps.Value;
}
