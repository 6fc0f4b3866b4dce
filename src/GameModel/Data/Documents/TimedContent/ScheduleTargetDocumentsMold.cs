/*
 * Points a schedule at a document by name, with a subtype and a numeric uid to identify the
 * target.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("schedule_target_documents", Runtime = typeof(ScheduleTargetDocuments))]
public partial class ScheduleTargetDocumentsMold : ServerGameMold
{
    [Key] public string? target_document;
    [Key(Lenient | Quiet)] public string? target_subtype;
    [Key(Lenient | Quiet)] public int target_uid;
}
