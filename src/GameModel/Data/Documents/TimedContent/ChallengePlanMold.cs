/*
 * Lays out challenges for one numbered week through schedule entries, with pvp and realm_initial
 * flags.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_plan", Runtime = typeof(ChallengePlan))]
public partial class ChallengePlanMold : JsonGameMold
{
    [Key] public bool pvp;
    [Key] public int week;
    [Key] public ChallengePlanScheduleMold[]? schedule;
    [Key] public bool realm_initial;
}
