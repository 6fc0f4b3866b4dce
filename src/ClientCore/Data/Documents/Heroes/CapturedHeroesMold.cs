/*
 * Groups the heroes captured from or by one player at a map position, with that player's name,
 * which may be null, and icon.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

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
