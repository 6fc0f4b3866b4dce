namespace Solvane.GameModel.Events;

/// <summary>All changes of one currency for one reason within a frame.</summary>
public sealed class CurrencyChangeBufferedEventArgs(RewardSource source, string subtype, long change, long result) : EventArgs
{
    public readonly RewardSource source = source;
    public readonly string subtype = subtype;
    public readonly long change = change;
    public readonly long result = result;
}
