/*
 * Ties a GameTimer to a production queue and a unit. The third base argument is fixed at true;
 * callers choose only alliance help.
 */
namespace Solvane.ClientCore.Data;

public sealed class TroopTimer(ProductionQueue queue, Unit unit, long completionTime, long duration, bool allowAllianceHelp)
    : GameTimer(completionTime, duration, true, allowAllianceHelp)
{
    public readonly Unit unit = unit;

    public ProductionQueue GetQueue() => queue;

    public override TimerType GetTimerType() => throw new NotImplementedException();

    protected override void OnComplete() => throw new NotImplementedException();
}
