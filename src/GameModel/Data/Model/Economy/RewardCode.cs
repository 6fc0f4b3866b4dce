/*
 * Holds a code that can be redeemed for a reward, with its limit, its expiry time and the claims
 * made so far.
 */
namespace Solvane.GameModel.Data;

public partial class RewardCode : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("code")] public string Code { get; set; } = "";
    [From("limit")] public int Limit { get; set; }
    [From("expire_ts")] public long ExpireTimeStamp { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("claimed_by")] public readonly List<RewardCodeClaimed> claimedBy = [];
}
