/*
 * Client-side look of an item, with an entry for its levels' display stats.
 */
namespace Solvane.GameModel.Data;

[Document("item", Client = true)]
public partial class ItemClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public ItemLevelClient[]? levels;
}
