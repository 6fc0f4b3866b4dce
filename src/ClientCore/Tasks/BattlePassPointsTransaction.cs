/*
 * Specialises QuantityTransaction, whose changes are noted by subtype, with store and revert steps
 * that receive the player.
 */
namespace Solvane.ClientCore.Tasks;

public sealed class BattlePassPointsTransaction : QuantityTransaction
{
    protected override void OnStoreChanges(Player player) => throw new NotImplementedException();

    protected override bool OnRevert(Player player) => throw new NotImplementedException();
}
