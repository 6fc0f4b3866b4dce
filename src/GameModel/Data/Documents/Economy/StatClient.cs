/*
 * Gives the client a stat's sprite, buff category and group subtype.
 */
namespace Solvane.GameModel.Data;

[Document("stat", Client = true)]
public partial class StatClient : ClientGameMold
{
    [Key] public int buff_category;
    [Key] public string? stat_group_subtype;
    [Key] public SpriteRefClient? sprite;
}
