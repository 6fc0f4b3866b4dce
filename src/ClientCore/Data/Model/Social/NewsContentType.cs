/*
 * Tells two kinds of news content apart; Text is the default.
 */
namespace Solvane.ClientCore.Data;

public enum NewsContentType
{
    Text = 0,
    Bullets = 1,
}
