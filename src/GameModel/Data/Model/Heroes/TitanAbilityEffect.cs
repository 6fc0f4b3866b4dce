/*
 * Describes one effect of a titan's ability as data: a value with severity, duration and target,
 * and a condition of its own.
 */
namespace Solvane.GameModel.Data;

public partial class TitanAbilityEffect : GameData
{
    [From("value")] public double Value { get; set; }
    /// <summary>
    /// Text, whereas StatusEffect keeps its duration as an int, so moving one to the other needs a
    /// conversion.
    /// </summary>
    [From("duration")] public string? Duration { get; set; }
    [From("severity")] public int Severity { get; set; }
    [From("target")] public string Target { get; set; } = "";
    [From("expires")] public bool Expires { get; set; }
    [From("damage_type")] public TitanDamageType? DamageType { get; set; }
    [From("condition_type")] public string? ConditionType { get; set; }
    [From("condition_target")] public int ConditionTarget { get; set; }
    [From("condition_value")] public double ConditionValue { get; set; }
}
