namespace Solvane.Game.Store;

/// <summary>Tells that a payment has arrived while the server still prepares the goods. It goes by itself when they are there.</summary>
public sealed class ShopPurchasePendingPanel : WindowPanel
{
    /// <summary>Seconds that the server may take before anyone wonders.</summary>
    private const float Patience = 2;

    public ShopPurchasePendingPanel() => this.WhenPurchaseEnds((_, _) => Close(), (_, _) => Close());

    public override bool BlockInput => true;

    /// <summary>Shows the window if a payment from a buy button still has no goods after a moment.</summary>
    public static void Expect() => Routiner.Start(WaitForGoods());

    private static IEnumerator<Wait> WaitForGoods()
    {
        yield return Wait.Seconds(Patience);
        // After the end of a session nothing comes, and the message that lets the player load the game anew must stay in sight.
        if (GameManager.Instance.GetNetworkHandler().ConnectionHandler.IsEnabled()
            && PurchasingManager.Instance is { OpenPayments.Count: > 0 } manager && manager.IsAnyPurchaseInProgress()
            && UIController.Window<ShopPurchasePendingPanel>() is { IsActiveAndEnabled: false } window)
            ActivityManager.Show(window, PanelType.Popup, true);
    }

    /// <summary>Also when something lies over it.</summary>
    private static void Close() => ActivityManager.Remove(typeof(ShopPurchasePendingPanel), includeContentPanels: false);
}
