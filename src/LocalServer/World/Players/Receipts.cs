namespace Solvane.LocalServer.World;

/// <summary>Tells real receipts from others: each names a payment that the server's own store has taken.</summary>
internal static class Receipts
{
    /// <summary>The payment behind a command's receipt, if it was made by this player, for this purchase, and has not been used.</summary>
    /// <exception cref="RefusedException">The receipt is good for nothing.</exception>
    public static Payment Check(CommandCall call, Player player, Purchase purchase)
    {
        string receipt = call.Parameters.Text(WireWords.Receipt, "");
        if (receipt.Length == 0)
            throw new RefusedException(Error.ReceiptEmpty, "There is no receipt.");
        if (call.World.Design.IsLive || call.World.Switches.DoubtsReceipt()
            || ReadPurchaseId(receipt, isTest: call.Parameters.Text(WireWords.ReceiptType) == WireWords.TestReceipt) is not { } id
            || call.Store.Payments.Find(id) is not { } payment
            || payment.Player != player.UniqueId
            || !GetSkus(player, purchase).Contains(payment.Receipt.ProductId))
            throw new RefusedException(Error.InvalidReceipt, $"The receipt is not one for {purchase.subtype}.");
        // The client is to put it away instead of trying again.
        if (payment.Purchase != null)
            throw new RefusedException(Error.SalePurchased, $"The receipt has been used for {payment.Purchase}.");
        return payment;
    }

    /// <summary>Whether the store has a product of that name for the player: packs of an offer only while it runs.</summary>
    public static bool Sells(Player player, string product) =>
        product.Length > 0 && SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchases().Values.Any(purchase =>
            (!purchase.RequireUnlock && purchase.Sku == product)
            || player.GetSalesByPurchaseSubtype(purchase.subtype).Exists(
                sale => IsRunning(sale) && SharedPurchaseUtils.GetSku(sale, purchase) == product));

    private static bool IsRunning(Sale sale) =>
        !sale.IsExpired(includeGracePeriod: true) && !(sale.Purchased && sale.PurchaseCount >= sale.PurchaseLimit);

    private static IEnumerable<string> GetSkus(Player player, Purchase purchase) =>
        player.GetSalesByPurchaseSubtype(purchase.subtype).Select(sale => SharedPurchaseUtils.GetSku(sale, purchase)).Append(purchase.Sku)
            .Where(sku => sku.Length > 0);

    /// <summary>A test leaves the payload out, in which the store itself names the payment.</summary>
    private static string? ReadPurchaseId(string receipt, bool isTest)
    {
        if (Parse(receipt) is not { IsObject: true } unified)
            return null;
        return isTest
            ? unified["TransactionID"].GetString(warn: false)
            : Parse(unified["Payload"].GetString(warn: false)).Get("purchaseId").GetString(warn: false);
    }

    private static JsonData? Parse(string? text)
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : JsonData.Parse(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
