/*
 * Links the player's id to the attribution service and reports successful purchases to it. The
 * events that this class does not implement fall back to the empty defaults of IAnalyticsHandler.
 */
using System.Globalization;

namespace Solvane.Game.Analytics;

/// <summary>Reports what players pay, so that it can be set against what brought them here.</summary>
public sealed class AttributionAnalyticsHandler : IAnalyticsHandler
{
    public static void CreateAttributionHandler() => Guarded.Run(() =>
    {
        if (AnalyticsEventsManager.Get() is { } manager && !manager.HasHandler<AttributionAnalyticsHandler>())
            manager.AddAnalyticsHandler(new AttributionAnalyticsHandler());
    });

    public void InitStates()
    {
        if (Player.GetCurrentPlayer() is { } player)
            AttributionService.Instance.SetCustomerUserId(player.UniqueId.ToString(CultureInfo.InvariantCulture));
    }

    public void SendPremiumPurchasingResult(PurchasingResultEventArgs result)
    {
        // Failed purchases, and results that lack a product or a purchase, are dropped here, so no
        // revenue is counted for them.
        if (result is not { resultType: PurchaseResultType.Success, product: { } product, purchase: not null })
            return;
        AttributionService.Instance.SetCurrencyCode(product.IsoCurrencyCode);
        // The invariant culture writes a price of 4.99 as "4.99" even where the device would write
        // "4,99". The quantity is fixed at one per result.
        AttributionService.Instance.SendEvent("purchase", new Dictionary<string, string>
        {
            ["currency"] = product.IsoCurrencyCode,
            ["revenue"] = product.LocalizedPrice.ToString(CultureInfo.InvariantCulture),
            ["quantity"] = "1",
            ["content_type"] = result.purchaseSubtype ?? "",
        });
    }
}
