/*
 * Specialises QuantityTransaction for counters; the constructor takes any number of counter
 * subtypes as separate arguments or as one array.
 */
namespace Solvane.ClientCore.Tasks;

public sealed class CounterTransaction : QuantityTransaction
{
    public CounterTransaction(params string[] counterSubtypes) => throw new NotImplementedException();

    protected override void OnStoreChanges(Player player) => throw new NotImplementedException();

    protected override bool OnRevert(Player player) => throw new NotImplementedException();
}
