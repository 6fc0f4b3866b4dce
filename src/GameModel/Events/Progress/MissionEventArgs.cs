/*
 * Reports a step in a mission's life; through the inherited WhenAgreed a listener can put off work
 * until the server has agreed to the step.
 */
namespace Solvane.GameModel.Events;

public enum MissionEventType
{
    Refresh = 0,
    Expired = 1,
    Start = 2,
    InstantComplete = 3,
    Resume = 4,
    Complete = 5,
    Collect = 6,
    Boost = 7,
    Dismiss = 8,
    TakenBack = 9,
}

public sealed class MissionEventArgs(Mission? mission, MissionEventType eventType) : OrderEventArgs
{
    public Mission? Mission { get; } = mission;

    public MissionEventType EventType { get; } = eventType;
}
