/*
 * Describes an entry of a challenge's shop: the subtype it targets, the quantity and the costs.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengeShopItem : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("costs")] public readonly List<Cost> costs = [];

    public string? GetTargetSubtype() => TargetSubtype;
}
