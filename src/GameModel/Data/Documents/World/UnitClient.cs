/*
 * Client-side half of the unit document: description, sprite with pixel offsets and priority,
 * while UnitMold holds the game values.
 */
namespace Solvane.GameModel.Data;

[Document("unit", Client = true)]
public partial class UnitClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public int priority;
    [Key] public int sprite_offset_x;
    [Key] public int sprite_offset_y;
}
