namespace Solvane.GameModel.Notifications;

/// <summary>Applies one type of pushed events to the signed-in player; nothing happens while there is none.</summary>
public abstract class PlayerEventProcessor<TEvent> : INetEventProcessor
    where TEvent : AbstractNetworkEvent
{
    public void HandleEvent(object? sender, AbstractNetworkEvent networkEvent)
    {
        if (networkEvent is not TEvent pushed)
            LogUtils.LogWarning($"{GetType().Name} cannot apply a {networkEvent.GetType().Name}.");
        else if (Player.GetCurrentPlayer() is { } player)
            Apply(player, pushed);
    }

    protected abstract void Apply(Player player, TEvent pushed);
}
