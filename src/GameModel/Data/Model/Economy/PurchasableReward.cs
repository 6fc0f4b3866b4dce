/*
 * Holds a reward that can be bought, with its costs, a limit and the purchases counted so far.
 */
namespace Solvane.GameModel.Data;

public partial class PurchasableReward : GameData
{
    [From("limit")] public int Limit { get; set; }
    [From("purchased")] public int Purchased { get; set; }
    [From("costs")] public readonly List<Cost> costs = [];
    [From("reward")] public Reward? Reward { get; set; }
}
