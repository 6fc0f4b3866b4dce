/*
 * Holds one application to an alliance with its sender, text and outcome; the keys drive the
 * generated parsing, and the document converts to AllianceApplication.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance_application", Runtime = typeof(AllianceApplication))]
public partial class AllianceApplicationMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long sender;
    [Key] public string? content;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key] public bool declined;
    /// <summary>
    /// A value of another kind reads as -1 here, without a warning.
    /// </summary>
    [Key(Lenient | Quiet)] public long declined_by;
    [Key(Lenient | Quiet)] public string? language;
    [Key] public TranslationMold[]? translations;
}
