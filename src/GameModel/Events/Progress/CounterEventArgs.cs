namespace Solvane.GameModel.Events;

public enum CounterEventType
{
    Created = 0,
    Updated = 1,
}

public sealed class CounterEventArgs(CounterEventType eventType, Counter counter, long previousQuantity) : EventArgs
{
    public readonly Counter counter = counter;
    public readonly CounterEventType eventType = eventType;
    public readonly long previousQuantity = previousQuantity;

    /// <summary>The quantity that the event is about, whatever becomes of the counter before it is delivered.</summary>
    public readonly long quantity = counter.Quantity;
}
