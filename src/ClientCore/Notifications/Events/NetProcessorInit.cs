namespace Solvane.ClientCore.Notifications;

/// <summary>Which processor applies which type of pushed events.</summary>
public static class NetProcessorInit
{
    private static readonly (string EventType, Func<INetEventProcessor> Create)[] Processors =
    [
        ("player_production", () => new PlayerProductionEventProcessor()),
    ];

    public static void Init(NetProcessor netProcessor)
    {
        foreach (var (eventType, create) in Processors)
            netProcessor.AddNetEventProcessors(eventType, create());
    }
}
