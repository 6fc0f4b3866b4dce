/*
 * Gathers currency changes by source and subtype and posts the sums later in one go. Adjust finds
 * or makes the entry, adds to it and queues BufferComplete on MessageQueue unless one is already
 * waiting; BufferComplete posts the sums and zeroes the entries, which stay listed for reuse.
 */
namespace Solvane.GameModel.Data;

/// <summary>Sums the changes of one frame, so that each currency is told once for each reason.</summary>
public sealed class CurrencySetEventBuffer
{
    private readonly List<CurrencyEventBuffer> buffers = new(10);
    private bool buffering;

    public EventSlot<CurrencyChangeBufferedEventArgs> CurrencyChanged { get; } = new();

    public void Adjust(RewardSource source, string currencySubtype, long quantity, long current)
    {
        if (quantity == 0)
            return;
        CreateBuffer(source, currencySubtype).Adjust(quantity, current);
        AttemptBuffer();
    }

    public CurrencyEventBuffer CreateBuffer(RewardSource source, string subtype)
    {
        if (GetBuffer(source, subtype) is { } known)
            return known;
        var buffer = new CurrencyEventBuffer(source, subtype);
        buffers.Add(buffer);
        return buffer;
    }

    public CurrencyEventBuffer? GetBuffer(RewardSource source, string subtype) =>
        buffers.Find(one => one.currencySource == source && one.currencySubtype == subtype);

    private void AttemptBuffer()
    {
        if (buffering)
            return;
        buffering = true;
        MessageQueue.InvokeAction(BufferComplete);
    }

    private void BufferComplete()
    {
        foreach (CurrencyEventBuffer buffer in buffers)
        {
            // Changes that cancel out, such as +5 and -5, sum to 0 and are not posted.
            if (buffer.change != 0)
                CurrencyChanged.Post(this, buffer.ToEventArgs());
            buffer.Reset();
        }
        // Lets the next Adjust queue another run.
        buffering = false;
    }
}
