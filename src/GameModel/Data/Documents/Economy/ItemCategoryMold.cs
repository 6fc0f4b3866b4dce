/*
 * Holds an item category's name and exposes it through INameable.
 */
namespace Solvane.GameModel.Data;

[Document("item_category", Runtime = typeof(ItemCategory))]
public partial class ItemCategoryMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
