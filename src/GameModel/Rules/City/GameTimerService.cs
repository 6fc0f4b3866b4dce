/*
 * Sorts troop and upgrade timers into timer types, and ends an upgrade through SharedUpgradeUtils
 * when its timer completes.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What timers count, and what happens when an upgrade is over.</summary>
public sealed class GameTimerService : IGameTimerService
{
    public TimerType GetTroopTimerType(TroopTimer timer)
    {
        // The queue is asked before the unit, so a vehicle in a hospital counts as Healing.
        if (timer.GetQueue().IsHospital())
            return TimerType.Healing;
        if (timer.unit.UnitType?.subtype is "vehicle" or "air")
            return TimerType.TrainingVehicle;
        return timer.unit.IsDefenseUnit() ? TimerType.TrainingDefences : TimerType.TrainingTroops;
    }

    /// <summary>
    /// Level 0 has to be matched before other structures; whatever is no structure, null included,
    /// counts as Research.
    /// </summary>
    public TimerType GetUpgradeTimerType(UpgradeTimer timer, IUpgradeable? upgradeable) => upgradeable switch
    {
        Structure { Level: 0 } => TimerType.Build,
        Structure => TimerType.Upgrade,
        _ => TimerType.Research,
    };

    public void UpgradeTimerOnComplete(IUpgradeable? upgradeable)
    {
        if (upgradeable != null)
            SharedUpgradeUtils.EndUpgrade(upgradeable, wasInstant: false, upgrading: false);
    }
}
