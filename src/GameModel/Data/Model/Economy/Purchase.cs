/*
 * Describes a purchase and the reward it grants, and works out the premium currency in it and what
 * a sale adds.
 */
namespace Solvane.GameModel.Data;

public partial class Purchase : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("reward")] public Reward? Reward { get; set; }
    [From("require_unlock")] public bool RequireUnlock { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("style")] public int Style { get; set; }
    [From("extra_value")] public int ExtraValue { get; set; }
    [From("sku")] public string Sku { get; set; } = "";
    [From("epic_id")] public string? EpicId { get; set; }
    [From("epic_audience_id")] public string? EpicAudienceId { get; set; }

    public string? GetName() => Name;

    /// <summary>
    /// A missing reward, or one without this currency, counts as 0.
    /// </summary>
    public long GetPremiumCurrency(string premiumCurrencySubtype) => Reward?.currencies.Get(premiumCurrencySubtype)?.Quantity ?? 0;

    /// <summary>What a sale adds to the premium currency of the purchase.</summary>
    public long GetBonusPremiumCurrency(Sale? sale, string premiumCurrencySubtype)
    {
        long quantity = GetPremiumCurrency(premiumCurrencySubtype);
        // The product is rounded down before the base is taken off: 1.5 times 101 is 151.5, so
        // 151, and the bonus is 50. No sale, or a multiplier of 1 or less, gives 0.
        return sale is { PremiumMultiply: > 1 } ? Math.Max(0, GameMath.Floor(sale.PremiumMultiply * quantity) - quantity) : 0;
    }
}
