namespace Solvane.ClientFramework.Time;

/// <summary>How a running timer is shown to the player.</summary>
public interface ITimerDescription
{
    string GetTimerActionName(ITimer timer);

    string GetTimerActionDescription(ITimer timer);
}
