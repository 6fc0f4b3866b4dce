/*
 * Plans one challenge by subtype, with its day and time kept as plain text beside a duration.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengePlanSchedule : GameData
{
    [From("challenge_subtype")] public string ChallengeSubtype { get; set; } = "";
    [From("day")] public string Day { get; set; } = "";
    [From("time")] public string Time { get; set; } = "";
    [From("duration")] public int Duration { get; set; }
}
