/*
 * Refers to a sprite by name and guid, with an atlas flag.
 */
namespace Solvane.GameModel.Data;

[Document("sprite_ref", Client = true)]
public partial class SpriteRefClient : ClientGameMold
{
    [Key] public string? name;
    [Key] public string? guid;
    [Key] public bool atlas;
}
