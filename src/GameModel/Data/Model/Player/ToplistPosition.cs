/*
 * Holds one place in a toplist, with the value reached and a timestamp.
 */
namespace Solvane.GameModel.Data;

public partial class ToplistPosition : GameData
{
    [From("toplist")] public int Toplist { get; set; }
    [From("position")] public int Position { get; set; }
    [From("timestamp")] public long Timestamp { get; set; }
    [From("value")] public double value;
}
