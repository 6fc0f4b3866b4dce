/*
 * Tells listeners that a sale was added, discarded or updated, and which sale it was.
 */
namespace Solvane.GameModel.Events;

public enum SaleEventType
{
    Added = 0,
    Discarded = 1,
    Updated = 2,
}

public sealed class SaleEventArgs(Sale sale, SaleEventType saleEventType) : EventArgs
{
    public readonly Sale sale = sale;
    public readonly SaleEventType saleEventType = saleEventType;
}
