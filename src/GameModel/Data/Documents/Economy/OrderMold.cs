/*
 * Records one purchase order: what was bought, its price, currency and quantity, the transaction,
 * and the times of creation and finalization.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("order", Runtime = typeof(Order))]
public partial class OrderMold : JsonGameMold
{
    [Key] public string? target_purchase;
    [Key] public string? currency;
    [Key(Lenient)] public long uid;
    [Key] public int quantity;
    [Key] public int price;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public long finalized_ts;
    [Key] public string? transaction_id;
    [Key(Lenient | Quiet)] public string? sku;
}
