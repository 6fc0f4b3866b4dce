using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>A payment in the server's own store.</summary>
/// <param name="Player">Who has paid.</param>
/// <param name="Receipt">What the buyer has in hand.</param>
/// <param name="Purchase">What was delivered for it; null as long as nothing was.</param>
public sealed record Payment(long Player, StorePayment Receipt, string? Purchase = null);

/// <summary>What was paid for, kept for good: each payment buys one thing, once.</summary>
public sealed class PaymentTable(Sql sql)
{
    private const string Columns = "SELECT player, id, product, pass_through, time, purchase FROM payments";

    public void Add(Payment payment) => sql.Run(
        "INSERT INTO payments (player, id, product, pass_through, time) VALUES ($1, $2, $3, $4, $5)",
        payment.Player, payment.Receipt.PurchaseId, payment.Receipt.ProductId, payment.Receipt.PassThrough, payment.Receipt.Time);

    public Payment? Find(string id) => sql.First($"{Columns} WHERE id = $1", Read, id);

    /// <summary>Payments for which the player has not got anything yet.</summary>
    public List<Payment> Open(long player) => sql.All($"{Columns} WHERE player = $1 AND purchase IS NULL ORDER BY time, id", Read, player);

    /// <summary>The buyer has the goods. Only until then anybody reads what they have noted, which can be long.</summary>
    public void Deliver(string id, string purchase) =>
        sql.Run("UPDATE payments SET purchase = $2, pass_through = '' WHERE id = $1", id, purchase);

    private static Payment Read(SqliteDataReader row) => new(
        row.GetInt64(0),
        new StorePayment(row.GetString(1), row.GetString(2), row.GetString(3), row.GetInt64(4)),
        row.IsDBNull(5) ? null : row.GetString(5));
}
