/*
 * Places one challenge, named by subtype, on a day and time kept as strings.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_plan_schedule", Runtime = typeof(ChallengePlanSchedule))]
public partial class ChallengePlanScheduleMold : JsonGameMold
{
    [Key] public string? challenge_subtype;
    [Key] public string? day;
    [Key] public string? time;
    [Key] public int duration;
}
