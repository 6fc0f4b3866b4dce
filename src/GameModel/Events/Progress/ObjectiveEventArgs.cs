/*
 * Reports objectives that were completed or collected, one at a time or several under one reward.
 * Both classes inherit WhenAgreed, for work that must wait for the server.
 */
namespace Solvane.GameModel.Events;

public enum ObjectiveEventType
{
    Complete = 0,
    Collect = 1,
    CollectAnimationCompleted = 2,

    /// <summary>The server has refused what was collected here.</summary>
    TakenBack = 3,
}

public sealed class ObjectiveEventArgs(
    Objective? objective,
    Reward? reward,
    ObjectiveEventType eventType,
    int objectiveLevelCompleted = 0) : OrderEventArgs
{
    public Objective? Objective { get; } = objective;

    public Reward? Reward { get; } = reward;

    public ObjectiveEventType EventType { get; } = eventType;

    /// <summary>
    /// Is 0 when the sender passes no level, so 0 can't be told from a level left out.
    /// </summary>
    public readonly int objectiveLevelCompleted = objectiveLevelCompleted;
}

public sealed class MultipleObjectiveClaimEventArgs(IReadOnlyList<Objective> objectives, Reward? reward) : OrderEventArgs
{
    public IReadOnlyList<Objective> Objectives { get; } = objectives;

    public Reward? Reward { get; } = reward;
}
