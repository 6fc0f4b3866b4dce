namespace Solvane.Game.Events;

/// <summary>Thanks the player for a purchase, remembers it for later offers, and hands out what it brings day by day.</summary>
public sealed class PurchaseEventListener(Component owner) : SystemEventListener(owner)
{
    private Countdown? dayEnd;

    public override void Start()
    {
        dayEnd = new Countdown(Owner, nameof(DailyShardBoosterRewardPanel));
        PurchasingManager.Instance.OnBuySuccess += OnBuySuccess;
        PurchasingManager.Instance.OnBuyFailed += OnBuyFailed;
        CoreGameSession.OnPlayerSceneInit(_ => BeginDaySoon());
        Listen(hub => hub.TutorialEvent, OnTutorialEvent);
        // A player who plays on past midnight must not lose a day that was paid for.
        Owner.WhenDayBegins(BeginDay);
    }

    public override void End()
    {
        base.End();
        PurchasingManager.Instance.OnBuySuccess -= OnBuySuccess;
        PurchasingManager.Instance.OnBuyFailed -= OnBuyFailed;
    }

    /// <summary>At the start the guide may have led the player, who would lose a day that was paid for.</summary>
    private void OnTutorialEvent(object? sender, EventArgs? args)
    {
        if (args is TutorialStageEventArgs { subStages: [.., "End"] })
            BeginDaySoon();
    }

    private void BeginDaySoon() => DailyGreeting.AfterCity(Owner, nameof(BeginDay), BeginDay);

    private void BeginDay()
    {
        if (!UIController.IsTutorialInProgress())
            DailyShardBoosterRewardPanel.Offer();
        DailyGreeting.AwaitLastCall(dayEnd!, DailyShardBoosterRewardPanel.CollectLeft);
    }

    private static void OnBuyFailed(string? subtype, string? reason)
    {
        SoundManager.instance?.PlayErrorSFX();
        PurchasingUtils.TellFailure(reason);
    }

    private static void OnBuySuccess(Purchase? purchase, Sale? sale)
    {
        SoundManager.instance?.PlayBuyPressSFX();
        if (purchase == null)
            return;
        Guarded.Run(() => PlayerPreferenceUtils.StorePurchaseInPreferences(purchase.subtype));
        AnalyticsEventsManager.Get()?.SendPremiumPurchaseCompleted(purchase.subtype);
        ShopPurchaseCompletePanel.Thank(purchase, sale);
    }
}
