namespace Solvane.Widgets;

/// <summary>Asks before much premium currency is spent at once.</summary>
public static class PremiumPurchaseWarning
{
    public const long PremiumCostThreshold = 5000;

    /// <summary>
    /// Runs the purchase at once, or after the player has agreed; then the answer is true. A price that is too high
    /// is no matter for this question.
    /// </summary>
    public static bool ShowPremiumPurchasingWarning(Action purchase, Func<long> costCalculator)
    {
        long cost = costCalculator();
        bool canPay = Player.GetCurrentPlayer()?.CurrencySet.CanSubtract(SharedCurrencyDefines.PremiumCurrencySubtype, cost) != false;
        if (!canPay || cost < PremiumCostThreshold)
        {
            purchase();
            return false;
        }

        return Notices.Ask("confirm_text", "premium_purchase_warning", Agree, SharedCostUtils.LargeValueFormat(cost)) != null;

        // Goods that are lost meanwhile cost more to replace, and nobody has agreed to that.
        void Agree()
        {
            if (costCalculator() > cost)
                ShowPremiumPurchasingWarning(purchase, costCalculator);
            else
                purchase();
        }
    }
}
