/*
 * Gives the client the priority of an item category.
 */
namespace Solvane.GameModel.Data;

[Document("item_category", Client = true)]
public partial class ItemCategoryClient : ClientGameMold
{
    [Key] public int priority;
}
