/*
 * Pairs a translation tag with a default text.
 */
namespace Solvane.GameModel.Data;

[Document("translate_entry", Client = true)]
public partial class TranslateEntryClient : ClientGameMold
{
    [Key] public string? tag;
    [Key] public string? defaultText;
}
