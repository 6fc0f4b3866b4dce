/*
 * Carries one message with sender and target as numeric ids, its content and language, and an
 * array of TranslationMold for the content in other languages.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("message", Runtime = typeof(Message))]
public partial class MessageMold : JsonGameMold
{
    [Key] public string? content;
    [Key(Lenient | Quiet)] public string? language;
    [Key(Lenient)] public long sender;
    [Key(Lenient)] public long target;
    [Key(Lenient | Quiet)] public long sent_ts;
    [Key] public TranslationMold[]? translations;
    [Key(Lenient)] public bool read;
}
