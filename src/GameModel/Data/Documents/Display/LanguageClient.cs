/*
 * Gives a language's translated display name and its native name.
 */
namespace Solvane.GameModel.Data;

[Document("language", Client = true)]
public partial class LanguageClient : ClientGameMold
{
    [Key] public TranslateEntryClient? display_name;
    [Key] public string? native_name;
}
