/*
 * Wraps the array of OverwriteScheduleMold entries that make up a plan.
 */
namespace Solvane.GameModel.Data;

[Document("overwrite_plan", Runtime = typeof(OverwritePlan))]
public partial class OverwritePlanMold : ServerGameMold
{
    [Key] public OverwriteScheduleMold[]? schedule;
}
