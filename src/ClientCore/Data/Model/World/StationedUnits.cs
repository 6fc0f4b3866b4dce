/*
 * Records which player's units stand at which position, with that player's name and icon beside
 * the uid.
 */
namespace Solvane.ClientCore.Data;

public partial class StationedUnits : GameData
{
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("player")] public long PlayerUid { get; set; }
    [From("units")] public readonly List<Unit> units = [];
    [From("_player_name")] public string? playerName;
    [From("_player_icon")] public int playerIcon;
}
