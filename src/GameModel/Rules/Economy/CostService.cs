/*
 * Names the currencies with a special role and holds the switches for pricing what is finished at
 * once; it has no state, and each answer is fixed.
 */
namespace Solvane.GameModel.Rules;

/// <summary>The special currencies of this game, and how it prices what is finished at once.</summary>
public sealed class CostService : ICostService
{
    private const string Alliance = "currency8";
    private const string CasinoChips = "currency2";

    public string GetAllianceCurrencySubtype() => Alliance;

    public string GetCasinoCurrencySubtype() => CasinoChips;

    public string GetPremiumCurrencySubtype() => SharedCurrencyDefines.PremiumCurrencySubtype;

    /// <summary>
    /// Null sends SharedCostBands.GetCurrencyBands to its common category of currency items.
    /// </summary>
    public string? GetShopCategoryFromCurrencySubtype(string currencySubtype) => null;

    public bool OptimalInstantTime() => true;

    public bool OptimalInstantReductions() => false;

    public bool OptimalInstantCurrency() => false;

    public bool OptimalInstantVip() => true;

    /// <summary>
    /// False keeps GetCurrencyBands from adding a band a tenth the size of the cheapest one.
    /// </summary>
    public bool OptimalInstantCurrencyBanding() => false;

    public bool OptimalInstantProduce() => false;
}
