/*
 * Holds a quantity of help with the player's id, name and icon, so no player lookup is needed.
 */
namespace Solvane.ClientCore.Data;

public partial class AllianceHelp : GameData
{
    [From("player")] public long Player { get; set; }
    [From("_player_name")] public string? PlayerName { get; set; }
    [From("_player_icon")] public int PlayerIcon { get; set; }
    [From("quantity")] public int Quantity { get; set; }
}
