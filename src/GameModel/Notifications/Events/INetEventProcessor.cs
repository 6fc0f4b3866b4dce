namespace Solvane.GameModel.Notifications;

/// <summary>Applies one type of pushed events to the model.</summary>
public interface INetEventProcessor
{
    void HandleEvent(object? sender, AbstractNetworkEvent networkEvent);
}
