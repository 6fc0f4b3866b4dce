/*
 * Tells a block of plain text from a list of bullets.
 */
namespace Solvane.GameModel.Data;

public enum NewsContentType
{
    Text = 0,
    Bullets = 1,
}
