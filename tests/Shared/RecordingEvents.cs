using System.Reflection;

namespace Solvane.Tests;

/// <summary>The player's event hub, which also remembers what was raised, heard or not.</summary>
public sealed class RecordingEvents : CorePlayerEvents
{
    private static readonly PropertyInfo[] slots =
        [.. typeof(CorePlayerEvents).GetProperties().Where(one => one.PropertyType.Name.StartsWith("EventSlot", StringComparison.Ordinal))];

    private readonly List<(string, object?[])> raised = [];

    /// <summary>The events since the last look, as "InvokeCityEvent" with its arguments; the sender stands in for missing ones.</summary>
    public (string Name, object?[] Arguments)[] Raised
    {
        get
        {
            (string, object?[])[] seen = [.. raised];
            raised.Clear();
            return seen;
        }
    }

    protected override void Post<T>(EventSlot<T> slot, object? sender, T args)
    {
        raised.Add(("Invoke" + slots.First(one => one.GetValue(this) == slot).Name, [args ?? sender]));
        base.Post(slot, sender, args);
    }
}
