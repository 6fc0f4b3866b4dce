/*
 * Times an upgrade and leaves its type and its completion to the timer service; without the
 * service the type is Research and completion has no effect.
 */
namespace Solvane.GameModel.Data;

public sealed class UpgradeTimer(IUpgradeable? upgradeable, long completionTime, long duration, bool allowAllianceHelp)
    : GameTimer(completionTime, duration, allowBoosting: true, allowAllianceHelp)
{
    public IUpgradeable? GetUpgradeable() => upgradeable;

    public override TimerType GetTimerType() =>
        SharedPlayerUtils.GetServiceNoErrors<IGameTimerService>()?.GetUpgradeTimerType(this, upgradeable) ?? TimerType.Research;

    protected override void OnComplete() => SharedPlayerUtils.GetService<IGameTimerService>()?.UpgradeTimerOnComplete(upgradeable);
}
