/*
 * Derives from Transaction directly and not from QuantityTransaction, as a change here is noted
 * against a ChallengeContrib instead of a subtype string.
 */
namespace Solvane.ClientCore.Tasks;

public sealed class ChallengeTransaction : Transaction
{
    /// <summary>Notes a change that is being made.</summary>
    public void AddTransaction(ChallengeContrib challengeContrib, long initialQuantity, long change) => throw new NotImplementedException();

    protected override void OnStoreChanges(Player player) => throw new NotImplementedException();

    protected override bool OnRevert(Player player) => throw new NotImplementedException();
}
