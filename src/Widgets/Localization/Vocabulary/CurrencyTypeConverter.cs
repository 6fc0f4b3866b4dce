namespace Solvane.Widgets.Localization;

/// <summary>Currencies as the documents name them: "currency1" to "currency8".</summary>
public static class CurrencyTypeConverter
{
    internal static readonly SubtypeTable<CurrencyType> Subtypes =
        new SubtypeTable<CurrencyType>().AddRest(currency => $"currency{(int)currency + 1}");

    public static string Get(CurrencyType type) => Subtypes.Get(type);

    public static CurrencyType Get(string? subtype) => Subtypes.Get(subtype);
}
