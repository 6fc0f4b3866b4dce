/*
 * Groups captured heroes by one player and one map position; Player holds a list of such groups in
 * NetworkCapturedHeroes.
 */
namespace Solvane.ClientCore.Data;

public partial class CapturedHeroes : GameData
{
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("player")] public long PlayerUid { get; set; }
    [From("heroes")] public readonly List<Hero> heroes = [];
    [From("_player_name")] public string? PlayerName { get; set; }
    [From("_player_icon")] public int PlayerIcon { get; set; }
}
