/*
 * Ties a transaction to the one Trial given at construction, with store and revert steps that
 * receive the player.
 */
namespace Solvane.ClientCore.Tasks;

public sealed class ClaimedTransaction : Transaction
{
    public ClaimedTransaction(Trial trial) => throw new NotImplementedException();

    protected override void OnStoreChanges(Player player) => throw new NotImplementedException();

    protected override bool OnRevert(Player player) => throw new NotImplementedException();
}
