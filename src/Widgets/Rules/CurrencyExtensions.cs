/*
 * Translates between CurrencyType and the subtypes of currencies, for single ones and for sets.
 */
namespace Solvane.Widgets;

/// <summary>Currencies by the kinds that the windows know.</summary>
public static class CurrencyExtensions
{
    public const CurrencyType PremiumCurrency = CurrencyType.Shards;

    public static CurrencyType GetCurrencyType(this Currency currency) => CurrencyTypeConverter.Get(currency.subtype);
}

public static class CurrencySetExtensions
{
    /// <summary>
    /// The converted subtype selects the set's own method; the bare type would lead back here.
    /// </summary>
    public static long Quantity(this CurrencySet set, CurrencyType type) => set.Quantity(CurrencyTypeConverter.Get(type));

    public static Currency? Get(this CurrencySet set, CurrencyType type) => set.Get(CurrencyTypeConverter.Get(type));
}
