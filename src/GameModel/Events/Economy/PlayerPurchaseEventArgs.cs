/*
 * Hands listeners the purchase that the event is about.
 */
namespace Solvane.GameModel.Events;

public sealed class PlayerPurchaseEventArgs(Purchase purchase) : EventArgs
{
    public readonly Purchase purchase = purchase;
}
