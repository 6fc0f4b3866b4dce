namespace Solvane.Game.Events;

/// <summary>Thanks the player for a purchase, and remembers it for later offers.</summary>
public sealed class PurchaseEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => PurchasingManager.Instance.OnBuySuccess += OnBuySuccess;

    public override void End() => PurchasingManager.Instance.OnBuySuccess -= OnBuySuccess;

    private static void OnBuySuccess(Purchase? purchase, Sale? sale)
    {
        if (purchase == null)
            return;
        Guarded.Run(() => PlayerPreferenceUtils.StorePurchaseInPreferences(purchase.subtype));
        AnalyticsEventsManager.Get()?.SendPremiumPurchaseCompleted(purchase.subtype);
        if (UIController.GetUIController()?.mainHudPanel?.shopPurchaseCompletePanel is not { } window)
            return;
        window.Init(purchase, sale, isPurchase: true);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
