namespace Solvane.GameModel.Data;

public sealed class GenericTimer(long completionTime, long duration) : GameTimer(completionTime, duration, false, false)
{
    public override TimerType GetTimerType() => TimerType.Other;

    /// <summary>Ends the timer without telling anyone.</summary>
    public void Cancel() => CancelSilently();

    protected override void OnComplete()
    {
    }
}
