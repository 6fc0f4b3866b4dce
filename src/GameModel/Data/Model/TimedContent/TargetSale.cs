/*
 * Carries the settings of one sale in an overwrite: whether it is active, its priority, its
 * purchase limit, whether it can be bought again and a premium multiplier.
 */
namespace Solvane.GameModel.Data;

public partial class TargetSale : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("active")] public bool Active { get; set; }
    [From("priority")] public int Priority { get; set; }
    [From("repurchasable")] public bool Repurchasable { get; set; }
    [From("premium_multiply")] public double PremiumMultiply { get; set; }
    [From("purchase_limit")] public int PurchaseLimit { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
