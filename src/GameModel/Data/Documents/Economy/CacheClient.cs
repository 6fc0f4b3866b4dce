/*
 * Client-side look of a cache: description and sprite, with its rarity and priority.
 */
namespace Solvane.GameModel.Data;

[Document("cache", Client = true)]
public partial class CacheClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public int rarity;
    [Key] public int priority;
}
