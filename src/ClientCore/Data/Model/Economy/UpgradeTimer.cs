/*
 * Ties a GameTimer to something upgradeable, which may be null, so callers of GetUpgradeable have
 * to handle a missing target.
 */
namespace Solvane.ClientCore.Data;

public sealed class UpgradeTimer(IUpgradeable? upgradeable, long completionTime, long duration, bool allowAllianceHelp)
    : GameTimer(completionTime, duration, true, allowAllianceHelp)
{
    public IUpgradeable? GetUpgradeable() => upgradeable;

    public override TimerType GetTimerType() => throw new NotImplementedException();

    protected override void OnComplete() => throw new NotImplementedException();
}
