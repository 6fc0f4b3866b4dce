/*
 * Records one claim of a reward code: the player and the time.
 */
namespace Solvane.GameModel.Data;

public partial class RewardCodeClaimed : GameData
{
    [From("player")] public long Player { get; set; }
    [From("claimed_ts")] public long ClaimedTimeStamp { get; set; }
}
