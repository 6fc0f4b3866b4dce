namespace Solvane.GameModel.Data;

/// <summary>Which timers an alliance's help request can be for.</summary>
public static class TimerTypeConverter
{
    public static IReadOnlyList<TimerType>? Get(string? subtype) => subtype switch
    {
        "research" => [TimerType.Research],
        "structure" => [TimerType.Build, TimerType.Upgrade],
        "production_queue" => [TimerType.Healing],
        _ => null,
    };
}
