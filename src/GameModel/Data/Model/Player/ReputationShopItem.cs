/*
 * Describes one shop offer with its costs, required points and purchase counts; the limits are
 * stored here, and comparing them is left to the caller.
 */
namespace Solvane.GameModel.Data;

public partial class ReputationShopItem : GameData
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("week_purchased")] public int WeekPurchased { get; set; }
    [From("total_purchased")] public int TotalPurchased { get; set; }
    [From("max_weekly")] public int MaxWeekly { get; set; }
    [From("required_points")] public int RequiredPoints { get; set; }
    [From("quantity")] public int Quantity { get; set; }
    [From("costs")] public readonly List<Cost> costs = [];
}
