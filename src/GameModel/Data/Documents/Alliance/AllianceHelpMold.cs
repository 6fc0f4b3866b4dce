/*
 * Records the help of one player as a quantity, with the player's name and icon beside the id.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance_help", Runtime = typeof(AllianceHelp))]
public partial class AllianceHelpMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long player;
    [Key(Lenient)] public int quantity;
    [Key(Lenient | Quiet)] public string? _player_name;
    [Key(Lenient | Quiet)] public int _player_icon;
}
