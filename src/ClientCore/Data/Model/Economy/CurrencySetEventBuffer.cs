namespace Solvane.ClientCore.Data;

/// <summary>Sums the changes of one frame, so that each reason and currency is told once.</summary>
public sealed class CurrencySetEventBuffer
{
    public EventSlot<CurrencyChangeBufferedEventArgs> CurrencyChanged { get; } = new();

    public void Adjust(RewardSource source, string currencySubtype, long quantity, long current) => throw new NotImplementedException();
}
