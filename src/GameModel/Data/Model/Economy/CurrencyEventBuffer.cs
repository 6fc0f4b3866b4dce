namespace Solvane.GameModel.Data;

/// <summary>The changes of one currency for one reason since listeners were last told.</summary>
public sealed class CurrencyEventBuffer(RewardSource currencySource, string currencySubtype)
{
    public readonly RewardSource currencySource = currencySource;
    public readonly string currencySubtype = currencySubtype;
    public long change;
    public long current;

    public void Adjust(long quantity, long newCurrent)
    {
        change += quantity;
        current = newCurrent;
    }

    public CurrencyChangeBufferedEventArgs ToEventArgs() => new(currencySource, currencySubtype, change, current);

    public void Reset() => (change, current) = (0, 0);
}
