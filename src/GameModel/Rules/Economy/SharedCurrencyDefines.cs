namespace Solvane.GameModel.Rules;

public static class SharedCurrencyDefines
{
    /// <summary>The currency that real money buys.</summary>
    public static string PremiumCurrencySubtype => ServerConfigKeys.PremiumCurrency.Value;
}
