/*
 * Pairs a reward, which may be null, with its unique number.
 */
namespace Solvane.GameModel.Data;

public partial class NewsReward : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
}
