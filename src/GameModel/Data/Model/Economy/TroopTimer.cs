/*
 * Times a unit in a production queue; on completion the queue is told to produce everything, but
 * only while there is a current player.
 */
namespace Solvane.GameModel.Data;

public sealed class TroopTimer(ProductionQueue queue, Unit unit, long completionTime, long duration, bool allowAllianceHelp)
    : GameTimer(completionTime, duration, allowBoosting: true, allowAllianceHelp)
{
    public readonly Unit unit = unit;

    public ProductionQueue GetQueue() => queue;

    /// <summary>
    /// The timer service decides the type; Training is the fallback when the service is missing.
    /// </summary>
    public override TimerType GetTimerType() =>
        SharedPlayerUtils.GetServiceNoErrors<IGameTimerService>()?.GetTroopTimerType(this) ?? TimerType.Training;

    protected override void OnComplete()
    {
        if (Player.GetCurrentPlayer() != null)
            queue.ProduceAll();
    }
}
