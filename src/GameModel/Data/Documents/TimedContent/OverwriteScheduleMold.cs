/*
 * Places one overwrite, named by subtype, in a week at a day and time, with a flag to exclude new
 * realms.
 */
namespace Solvane.GameModel.Data;

[Document("overwrite_schedule", Runtime = typeof(OverwriteSchedule))]
public partial class OverwriteScheduleMold : ServerGameMold
{
    [Key] public string? day;
    [Key] public string? time;
    [Key] public int duration;
    [Key] public bool exclude_new_realms;
    [Key] public int week;
    [Key] public string? overwrite_subtype;
}
