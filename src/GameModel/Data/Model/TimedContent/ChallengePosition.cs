/*
 * Records a position in a challenge with its points, the time it was reached and whether it was
 * collected.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengePosition : GameData
{
    [From("points")] public long Points { get; set; }
    [From("position")] public int Position { get; set; }
    [From("challenge")] public long Challenge { get; set; }
    [From("position_ts")] public long PositionTime { get; set; }
    [From("collected")] public bool Collected { get; set; }
}
