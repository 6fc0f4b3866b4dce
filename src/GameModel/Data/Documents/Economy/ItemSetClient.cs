/*
 * Gives the client the translated name of an item set.
 */
namespace Solvane.GameModel.Data;

[Document("item_set", Client = true)]
public partial class ItemSetClient : ClientGameMold
{
    [Key] public TranslateEntryClient? set_name;
}
