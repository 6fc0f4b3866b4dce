/*
 * Wraps one translate entry, as dialogue and toast texts need.
 */
namespace Solvane.GameModel.Data;

[Document("translate_entry_container", Client = true)]
public partial class TranslateEntryContainerClient : ClientGameMold
{
    [Key] public TranslateEntryClient? translate;
}
