/*
 * Points to a document by its name and number; the subtype may be null.
 */
namespace Solvane.GameModel.Data;

public partial class ScheduleTargetDocuments : GameData
{
    [From("target_document")] public string TargetDocument { get; set; } = "";
    [From("target_subtype")] public string? TargetSubtype { get; set; }
    [From("target_uid")] public int TargetUid { get; set; }
}
