namespace Solvane.GameModel.Data;

/// <summary>What the player has bought of the goods that the supply shop has now.</summary>
public partial class SupplyShopBundle : GameData
{
    /// <param name="shop">Whose goods they are.</param>
    /// <param name="now">When they have come.</param>
    public SupplyShopBundle(string shop, long now)
        : base("supply_shop_bundle", "supply_shop_bundle") => (Bundle, GenerationTs) = (shop, (int)now);

    [From("bundle")] public string Bundle { get; set; } = "";
    [From("generation_ts")] public int GenerationTs { get; set; }
    [From("bought_quantity")] public readonly List<SupplyShopQuantity> boughtQuantity = [];

    public int GetBoughtQuantity(string target) => boughtQuantity.GetByTargetSubtype(target)?.Quantity ?? 0;

    public void CountPurchase(string target, int quantity)
    {
        if (boughtQuantity.GetByTargetSubtype(target) is not { } known)
            boughtQuantity.Add(known = new SupplyShopQuantity(target));
        known.Quantity += quantity;
    }
}
