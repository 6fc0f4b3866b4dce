/*
 * Keeps reputation points, their cap and the shop items; setting Points does not apply PointCap.
 */
namespace Solvane.GameModel.Data;

public partial class Reputation : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("points")] public int Points { get; set; }
    [From("point_cap")] public int PointCap { get; set; }
    [From("shop_items")] public readonly List<ReputationShopItem> shopItems = [];

    public string? GetName() => Name;
}
