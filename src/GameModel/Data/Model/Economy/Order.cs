/*
 * Records an order for a purchase as plain data: what was bought, how many, the price and
 * currency, and when it was created and finalized.
 */
namespace Solvane.GameModel.Data;

public partial class Order : GameData
{
    [From("target_purchase")] public string TargetPurchase { get; set; } = "";
    [From("currency")] public string Currency { get; set; } = "";
    [From("uid")] public long UniqueId { get; set; }
    [From("quantity")] public int Quantity { get; set; }
    [From("price")] public int Price { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("finalized_ts")] public long FinalizedTime { get; set; }
    [From("transaction_id")] public string TransactionId { get; set; } = "";
}
