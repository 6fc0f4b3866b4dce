/*
 * Reports the course of a research. The base class carries the research and the step, and
 * ResearchUpgradeEventArgs adds level, costs and time. Both travel through the same hub slot,
 * typed as the base, so a handler has to test for the derived class to reach the details.
 */
namespace Solvane.GameModel.Events;

public enum ResearchEventType
{
    ResearchStarted = 0,
    ResearchResumed = 1,
    ResearchCompleted = 2,
    ResearchInstantCompleted = 3,

    /// <summary>The server has refused what had begun.</summary>
    ResearchTakenBack = 4,
}

public class ResearchEventArgs(Research research, ResearchEventType eventType) : EventArgs
{
    public Research Research { get; } = research;

    public ResearchEventType EventType { get; } = eventType;
}

public sealed class ResearchUpgradeEventArgs(
    Research research,
    ResearchEventType eventType,
    bool instantComplete,
    int upgradeToLevel,
    IReadOnlyList<Cost>? costs,
    long upgradeTime) : ResearchEventArgs(research, eventType)
{
    public readonly bool instantComplete = instantComplete;
    public readonly int upgradeToLevel = upgradeToLevel;
    /// <summary>
    /// Null is allowed and differs from an empty list, so check it before adding up.
    /// </summary>
    public readonly IReadOnlyList<Cost>? costs = costs;
    public readonly long upgradeTime = upgradeTime;
}
