/*
 * Document of units stationed at a map position; the player's name and icon are stored beside the
 * id, so showing them needs no player lookup.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("stationed_units", Runtime = typeof(StationedUnits))]
public partial class StationedUnitsMold : JsonGameMold
{
    [Key] public int x;
    [Key] public int y;
    [Key(Lenient)] public long player;
    [Key] public UnitMold[]? units;
    [Key(Lenient)] public string? _player_name;
    [Key(Lenient | Quiet)] public int _player_icon;
    [Key(Lenient | Quiet)] public long origin_uid;
}
