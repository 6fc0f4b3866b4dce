/*
 * Specialises QuantityTransaction for currencies, built from a CurrencySet together with a
 * RewardSource, with store and revert steps that receive the player.
 */
namespace Solvane.ClientCore.Tasks;

public sealed class CurrencyTransaction : QuantityTransaction
{
    public CurrencyTransaction(CurrencySet currencySet, RewardSource currencySource) => throw new NotImplementedException();

    protected override void OnStoreChanges(Player player) => throw new NotImplementedException();

    protected override bool OnRevert(Player player) => throw new NotImplementedException();
}
