/*
 * Holds the text of one bullet in a NewsContent block.
 */
namespace Solvane.GameModel.Data;

public partial class NewsContentBullet : GameData
{
    [From("text")] public string Text { get; set; } = "";
}
