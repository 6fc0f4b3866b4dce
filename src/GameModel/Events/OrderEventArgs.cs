namespace Solvane.GameModel.Events;

/// <summary>Something has happened to the player here, perhaps by an order that the server has still to agree to.</summary>
public abstract class OrderEventArgs : EventArgs
{
    private readonly BaseTask? order = BaseTask.Running;

    /// <summary>Runs this as soon as it is certain what has happened; never if the server refuses it.</summary>
    public void WhenAgreed(Action action)
    {
        if (order != null)
            order.WhenAgreed(action);
        else
            action();
    }
}
