/*
 * Lists an item set's bonuses; ItemMold refers to it lazily.
 */
namespace Solvane.GameModel.Data;

[Document("item_set", Runtime = typeof(ItemSet))]
public partial class ItemSetMold : JsonGameMold
{
    [Key] public ItemSetBonusMold[]? bonuses;
}
