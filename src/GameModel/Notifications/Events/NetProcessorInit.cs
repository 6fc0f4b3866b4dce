namespace Solvane.GameModel.Notifications;

/// <summary>Which processor applies which type of pushed events.</summary>
public static class NetProcessorInit
{
    public static void Init(NetProcessor netProcessor)
    {
        foreach (PushedEvent one in PushedEvent.All)
        {
            if (one.CreateProcessor is { } create)
                netProcessor.AddNetEventProcessors(one.Type, create());
        }
    }
}
