/*
 * Maps a currency to its text through one fixed table shared by all instances, with no fallback
 * rule, so a new currency needs its own row; Shards and Alliance use the same keys as
 * Display_Shards and Display_Alliance in ItemCategoryDescriptions.
 */
namespace Solvane.Widgets.Localization;

/// <summary>What each currency is for, and where more of it comes from.</summary>
public sealed class CurrencyDescriptions
{
    private static readonly TextKeys<CurrencyType> descriptions = new()
    {
        { CurrencyType.Shards, "hard_currency_description" },
        { CurrencyType.CasinoChips, "chips_description" },
        { CurrencyType.Tech, "tech_description" },
        { CurrencyType.Food, "food_description" },
        { CurrencyType.Oil, "oil_description" },
        { CurrencyType.Alloy, "alloy_description" },
        { CurrencyType.Neutronium, "neutronium_description" },
        { CurrencyType.Alliance, "alliance_currency_description" },
    };

    public string? Get(CurrencyType currency) => descriptions.Text(currency);
}
