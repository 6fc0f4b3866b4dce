/*
 * Specialises QuantityTransaction through its two hooks, which both receive the player concerned.
 */
namespace Solvane.ClientCore.Tasks;

public sealed class TrialTransaction : QuantityTransaction
{
    protected override void OnStoreChanges(Player player) => throw new NotImplementedException();

    protected override bool OnRevert(Player player) => throw new NotImplementedException();
}
