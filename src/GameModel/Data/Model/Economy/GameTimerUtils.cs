namespace Solvane.GameModel.Data;

public static class GameTimerUtils
{
    /// <summary>What a speed-up or an ally's help for the timer shortens; null for timers that cannot be shortened.</summary>
    public static IBoost? GetBoostable(ITimer? timer) => timer switch
    {
        TroopTimer troops => troops.GetQueue(),
        MissionTimer mission => mission.Mission,
        UpgradeTimer upgrade => upgrade.GetUpgradeable(),
        _ => null,
    };
}
