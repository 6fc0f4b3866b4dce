/*
 * Adjust and Set gather the change, the newest total and the causes, and the first of them queues
 * BufferComplete. That raises one event for the whole batch and clears the sums.
 */
namespace Solvane.GameModel.Data;

/// <summary>Tells of all changes of a player's power in one frame at once, and of none when they cancel out.</summary>
public sealed class PowerBuffer
{
    public long change;
    public long current;
    public bool buffering;
    public PowerChangeSource gainSourceFlags;
    public PowerChangeSource lossSourceFlags;

    /// <summary>
    /// From 100, a gain of 50 and a loss of 20 are told as a change of 30 to a current 130, with
    /// both causes flagged.
    /// </summary>
    public void Adjust(long quantity, long newCurrent, PowerChangeSource source)
    {
        change += quantity;
        current = newCurrent;
        if (quantity < 1)
            lossSourceFlags |= source;
        else
            gainSourceFlags |= source;
        AttemptBuffer();
    }

    public void Set(long quantity, PowerChangeSource source)
    {
        // Replaces what was gathered before instead of adding to it.
        change = current = quantity;
        gainSourceFlags |= source;
        AttemptBuffer();
    }

    public void AttemptBuffer()
    {
        // BufferComplete is queued already and will pick up this change.
        if (buffering)
            return;
        buffering = true;
        MessageQueue.Invoke(BufferComplete);
    }

    public void BufferComplete(object? sender, EventArgs? e)
    {
        if (change != 0)
        {
            var report = new PowerEventArgs(current, change, gainSourceFlags, lossSourceFlags);
            SharedPlayerUtils.Raise(hub => hub.InvokePowerChangedEvent(report));
            Reset();
        }
        buffering = false;
    }

    public void Reset() => (change, current, gainSourceFlags, lossSourceFlags) = (0, 0, PowerChangeSource.None, PowerChangeSource.None);
}
