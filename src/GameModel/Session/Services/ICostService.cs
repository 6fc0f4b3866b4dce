namespace Solvane.GameModel.Session;

/// <summary>The game's special currencies, and how it prices what is finished at once.</summary>
public interface ICostService
{
    string GetAllianceCurrencySubtype();

    string GetCasinoCurrencySubtype();

    string GetPremiumCurrencySubtype();

    /// <summary>The shop category that prices a currency; null for the common one.</summary>
    string? GetShopCategoryFromCurrencySubtype(string currencySubtype);

    bool OptimalInstantTime();

    bool OptimalInstantReductions();

    bool OptimalInstantCurrency();

    bool OptimalInstantVip();

    bool OptimalInstantCurrencyBanding();

    bool OptimalInstantProduce();
}
