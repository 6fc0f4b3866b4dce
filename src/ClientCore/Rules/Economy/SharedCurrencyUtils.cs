namespace Solvane.ClientCore.Rules;

public static class SharedCurrencyUtils
{
    /// <summary>Adds what fits under the limit and tells how much that was; a negative limit is none.</summary>
    public static long AddCurrency(CurrencySet currencySet, Currency currency, long limit, RewardSource currencySource) =>
        throw new NotImplementedException();
}
