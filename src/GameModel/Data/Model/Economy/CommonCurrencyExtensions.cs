/*
 * Finds a premium currency in a sequence, passing over null entries.
 */
namespace Solvane.GameModel.Data;

public static class CommonCurrencyExtensions
{
    public static bool ContainsPremiumCurrency(this IEnumerable<Currency?> currencies) => currencies.Any(one => one is { Premium: true });
}
