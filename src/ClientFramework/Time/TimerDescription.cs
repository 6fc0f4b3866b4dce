namespace Solvane.ClientFramework.Time;

/// <summary>How a running timer is shown to the player.</summary>
public interface ITimerDescription
{
    string GetTimerActionName(ITimer timer);

    string GetTimerActionDescription(ITimer timer);
}

/// <summary>The same texts for every timer.</summary>
public sealed class GenericTimerDescription(string timerName, string timerDescription) : ITimerDescription
{
    public string GetTimerActionName(ITimer timer) => timerName;

    public string GetTimerActionDescription(ITimer timer) => timerDescription;
}
