/*
 * Holds the blacklist of an item source, whose entries may be null.
 */
namespace Solvane.GameModel.Data;

[Document("item_source", Client = true)]
public partial class ItemSourceClient : ClientGameMold
{
    [Key] public string?[]? blacklist;
}
