namespace Solvane.GameModel.Rules;

public static class SharedCurrencyUtils
{
    /// <summary>
    /// Adds what fits under the limit and tells how much that was. A negative limit is none, and premium currency has none;
    /// a set that is over its limit already answers with a negative number.
    /// </summary>
    public static long AddCurrency(CurrencySet currencySet, Currency currency, long limit, RewardSource currencySource)
    {
        long quantity = currency.Quantity;
        if (quantity < 1)
            return 0;
        if (limit >= 0 && !currency.Premium)
            quantity = Math.Min(quantity, limit - currencySet.Quantity(currency.subtype));
        if (quantity >= 1)
            currencySet.Add(currency.subtype, quantity, currencySource);
        return quantity;
    }
}
