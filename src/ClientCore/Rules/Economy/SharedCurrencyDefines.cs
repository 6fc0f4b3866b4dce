/*
 * Holds which currency counts as premium: "currency1" until Init replaces it with what the
 * configuration says.
 */
namespace Solvane.ClientCore.Rules;

public static class SharedCurrencyDefines
{
    /// <summary>The currency that real money buys.</summary>
    public static string PremiumCurrencySubtype { get; private set; } = "currency1";

    /// <summary>
    /// The shared value is replaced at each call, so code that copied it earlier keeps the old
    /// name.
    /// </summary>
    public static void Init(ServerConfig? config) => PremiumCurrencySubtype = GetPremiumCurrency(config);

    /// <summary>
    /// Reads without storing, so a configuration can be asked without changing the shared value.
    /// </summary>
    public static string GetPremiumCurrency(ServerConfig? config) => ServerConfigKeys.PremiumCurrency.Read(config);
}
