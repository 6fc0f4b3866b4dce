/*
 * Holds a text in one language; chat lines and messages carry lists of these.
 */
namespace Solvane.GameModel.Data;

public partial class Translation : GameData
{
    [From("content")] public string Content { get; set; } = "";
    [From("language")] public string Language { get; set; } = "";
}
