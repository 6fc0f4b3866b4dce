/*
 * Records one member's help as an entry in AllianceHelpRequest.helpers. The Player id is what
 * stops the same member from helping twice; name and icon are carried along with it.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceHelp : GameData
{
    public AllianceHelp(long player, string? playerName, int playerIcon, int quantity)
        : this("alliance_help", "alliance_help") =>
        (Player, PlayerName, PlayerIcon, Quantity) = (player, playerName, playerIcon, quantity);

    [From("player")] public long Player { get; set; }
    [From("_player_name")] public string? PlayerName { get; set; }
    [From("_player_icon")] public int PlayerIcon { get; set; }
    [From("quantity")] public int Quantity { get; set; }
}
