/*
 * Tracks the amounts of a currency set and can undo the changes recorded against them. The
 * constructor takes the starting amounts, OnStoreChanges reads the player's amounts later on, and
 * OnRevert books each change the other way round. A revert happens for all currencies or for none.
 */
namespace Solvane.GameModel.Tasks;

public sealed class CurrencyTransaction : QuantityTransaction
{
    private readonly RewardSource currencySource;

    public CurrencyTransaction(CurrencySet currencySet, RewardSource currencySource = RewardSource.Unknown)
    {
        this.currencySource = currencySource;
        foreach (Currency currency in currencySet.GetCurrencies().Where(one => one.Quantity >= 1))
            Track(currency.subtype, currency.Quantity);
    }

    protected override void OnStoreChanges(Player player)
    {
        foreach (Currency currency in player.CurrencySet.GetCurrencies())
            StoreChange(currency.subtype, currency.Quantity);
    }

    // What has been spent meanwhile cannot be taken back, and then the rest stays too.
    protected override bool OnRevert(Player player)
    {
        // Every gain is tested before the first one is taken, so a refusal leaves no currency half
        // reverted.
        if (states.Values.Any(state => state.change >= 1 && !player.CurrencySet.CanSubtract(state.subtype, state.change)))
            return false;
        foreach (SubtypeTransactionState state in states.Values)
        {
            // A gain of 50 is subtracted again; a loss of 30 is held as -30 and added back as 30.
            if (state.change > 0)
                player.CurrencySet.Subtract(state.subtype, state.change, currencySource);
            else if (state.change < 0)
                player.CurrencySet.Add(state.subtype, -state.change, currencySource);
        }
        return true;
    }
}
