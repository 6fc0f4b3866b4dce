namespace Solvane.Game.Marches;

/// <summary>What a kind of missions is for, and what makes it fail.</summary>
/// <param name="Category">Its name in documents.</param>
/// <param name="ObjectiveKey">What the drone does.</param>
/// <param name="FailureStat">The chance to come home with nothing.</param>
/// <param name="SpriteName">Its picture.</param>
internal sealed record DroneMissionKind(string Category, string ObjectiveKey, string FailureStat, string SpriteName);

/// <summary>All missions that a drone can fly: one of three kinds, for one of five times.</summary>
internal static class DroneMissions
{
    public static readonly DroneMissionKind[] Kinds =
    [
        new("collect", "drone_mission_objective_collect", "drone_collect_failure_modifier", "icon_drone_collect"),
        new("rescue", "drone_mission_objective_rescue", "drone_rescue_failure_modifier", "icon_drone_rescue"),
        new("salvage", "drone_mission_objective_salvage", "drone_salvage_failure_modifier", "icon_drone_salvage"),
    ];

    /// <summary>The codes of the times.</summary>
    public static readonly string[] Durations = ["8h", "16h", "24h", "48h", "72h"];

    public static DroneMissionKind FindKind(string category) =>
        Array.Find(Kinds, one => one.Category == category) ?? throw new ArgumentException($"String for {category} not found!");
}
