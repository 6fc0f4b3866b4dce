/*
 * Groups captured heroes with the player they are recorded under, whose name and icon are carried
 * alongside in underscore-prefixed fields.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("captured_heroes", Runtime = typeof(CapturedHeroes))]
public partial class CapturedHeroesMold : JsonGameMold
{
    [Key] public int x;
    [Key] public int y;
    [Key(Lenient | Quiet)] public long player;
    [Key] public HeroMold[]? heroes;
    [Key(OrNull)] public string? _player_name;
    [Key(Lenient | Quiet)] public int _player_icon;
}
