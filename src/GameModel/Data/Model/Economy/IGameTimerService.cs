namespace Solvane.GameModel.Data;

/// <summary>The game's categories of timers, and what happens when an upgrade is done.</summary>
public interface IGameTimerService
{
    TimerType GetTroopTimerType(TroopTimer timer);

    TimerType GetUpgradeTimerType(UpgradeTimer timer, IUpgradeable? upgradeable);

    void UpgradeTimerOnComplete(IUpgradeable? upgradeable);
}
