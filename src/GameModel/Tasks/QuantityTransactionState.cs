/*
 * Keeps the starting quantity fixed and the change apart from it, so that the current quantity is
 * always their sum.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>A quantity before a change, and the change.</summary>
public class QuantityTransactionState(long initialQuantity)
{
    public readonly long initialQuantity = initialQuantity;
    public long change;

    public void Adjust(long delta) => change += delta;

    /// <summary>
    /// Replaces the change where Adjust adds to it: from 100, adjusting by -30 twice leaves 40,
    /// while setting -30 twice leaves 70.
    /// </summary>
    public void Set(long value) => change = value;

    public long GetQuantity() => initialQuantity + change;
}

public sealed class SubtypeTransactionState(string subtype, long initialQuantity) : QuantityTransactionState(initialQuantity)
{
    public readonly string subtype = subtype;
}

public sealed class ChallengeTransactionState(ChallengeContrib challengeContrib, long initialQuantity)
    : QuantityTransactionState(initialQuantity)
{
    public readonly ChallengeContrib challengeContrib = challengeContrib;

    public long? InitialTime { get; init; }
}
