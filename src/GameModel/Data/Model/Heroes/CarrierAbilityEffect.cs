/*
 * Holds the numbers of one ability effect: value, duration and severity, with its target and
 * expiry flag.
 */
namespace Solvane.GameModel.Data;

public partial class CarrierAbilityEffect : GameData
{
    [From("value")] public double Value { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("target")] public string Target { get; set; } = "";
    [From("expires")] public bool Expires { get; set; }
    [From("severity")] public int Severity { get; set; }
}
