namespace Solvane.Game.Marches;

/// <summary>What a kind of missions is called, what it is for, and what makes it fail.</summary>
/// <param name="Category">Its name in documents.</param>
/// <param name="NameKey">What it is called.</param>
/// <param name="ObjectiveKey">What the drone does.</param>
/// <param name="FailureStat">The chance to come home with nothing.</param>
/// <param name="SpriteName">Its picture.</param>
internal sealed record DroneMissionKind(string Category, string NameKey, string ObjectiveKey, string FailureStat, string SpriteName);

/// <summary>All missions that a drone can fly: one of three kinds, for one of five times.</summary>
internal static class DroneMissions
{
    public static readonly DroneMissionKind[] Kinds =
    [
        new("collect", "drone_mission_collect", "drone_mission_objective_collect", "drone_collect_failure_modifier", "icon_drone_collect"),
        new("rescue", "drone_mission_rescue", "drone_mission_objective_rescue", "drone_rescue_failure_modifier", "icon_drone_rescue"),
        new("salvage", "drone_mission_salvage", "drone_mission_objective_salvage", "drone_salvage_failure_modifier", "icon_drone_salvage"),
    ];

    /// <summary>The codes of the times, with what is shown of them.</summary>
    public static readonly (string Code, string Key, int Number)[] Durations =
    [
        ("8h", "drone_mission_duration_hour", 8),
        ("16h", "drone_mission_duration_hour", 16),
        ("24h", "drone_mission_duration_day", 1),
        ("48h", "drone_mission_duration_day", 2),
        ("72h", "drone_mission_duration_day", 3),
    ];

    public static DroneMissionKind FindKind(string category) =>
        Array.Find(Kinds, one => one.Category == category) ?? throw new ArgumentException($"String for {category} not found!");
}
