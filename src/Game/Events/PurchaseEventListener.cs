namespace Solvane.Game.Events;

/// <summary>Thanks the player for a purchase, and remembers it for later offers.</summary>
public sealed class PurchaseEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => CorePlayerEvents.HandlePlayerEvents(hub => hub.PlayerPurchaseEvent.Add(OnBuySuccess));

    public override void End() => CorePlayerEvents.HandlePlayerEvents(hub => hub.PlayerPurchaseEvent.Remove(OnBuySuccess));

    private static void OnBuySuccess(object? sender, PlayerPurchaseEventArgs args)
    {
        Guarded.Run(() => PlayerPreferenceUtils.StorePurchaseInPreferences(args.purchase.subtype));
        if (UIController.GetUIController()?.mainHudPanel?.shopPurchaseCompletePanel is not { } window)
            return;
        window.Init(args.purchase, sale: null, isPurchase: true);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
