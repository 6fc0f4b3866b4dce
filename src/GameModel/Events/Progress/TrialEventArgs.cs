namespace Solvane.GameModel.Events;

public enum TrialEventType
{
    Progress = 0,
    Complete = 1,
    Reset = 2,
    Claimed = 3,
    ClaimedMultiple = 4,
}

public sealed class TrialEventArgs(TrialEventType eventType, Trial? trial, IReadOnlyList<Trial>? trials = null) : OrderEventArgs
{
    public readonly TrialEventType eventType = eventType;
    public readonly Trial? trial = trial;
    public readonly IReadOnlyList<Trial>? trials = trials;

    /// <summary>How often the player got its reward: twice after a video, never when an ally has claimed it.</summary>
    public int Payments { get; init; }
}
