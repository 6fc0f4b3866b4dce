namespace Solvane.Game.Store;

/// <summary>The chest that the shop gives to everyone, every day.</summary>
public sealed class ShopPurchasableRewardComponent : Component
{
    public const string FreeShopBox = "free_purchasable_reward";

    [Wired] private Label productName = null!;
    [Wired] private Image productIcon = null!;
    [Wired] private Button buyButton = null!;
    [Wired] private SceneObject buySpinner = null!;
    [Wired] private UIRect timerContainer = null!;
    [Wired] private Label countdownTimerText = null!;

    private readonly Countdown countdown;
    private bool isOpening;

    public ShopPurchasableRewardComponent()
    {
        countdown = new Countdown(this) { Format = TimeUtils.GetClockText };
        this.Listen(hub => hub.PurchasableRewardEvent, (_, _) => Init());
        this.Listen(hub => hub.ItemEvent, (_, args) => OnItemEvent(args));
    }

    /// <summary>The free chest, if it can be had now.</summary>
    public static PurchasableReward? FindReady() => Player.GetCurrentPlayer()?.purchasableRewards.Get(FreeShopBox) is { Purchased: 0 } reward ? reward : null;

    public void Init()
    {
        bool isReady = FindReady() != null;
        buyButton.Object.SetActive(isReady || isOpening);
        buyButton.Interactable = !isOpening;
        buySpinner.SetActive(isOpening);
        timerContainer.Object.SetActive(!isReady && !isOpening);
        if (isReady)
            countdown.Stop();
        else
            countdown.Start(GetWait, countdownTimerText);
    }

    protected override void HandleEnabled() => Init();

    protected override void HandleDisabled() => isOpening = false;

    private static long GetWait() => Math.Max(
        0, (Player.GetCurrentPlayer()?.Controller?.GetMissionController().GetNextMissionRefresh() ?? 0) - TimerManager.GetServerTimeSeconds());

    private void OnBuy()
    {
        if (isOpening || FindReady() is not { } chest || !this.Try(new PurchasableRewardTask(chest, ActionLocation.Shop)))
            return;
        SoundManager.instance?.PlayBuyPressSFX();
        if (chest.Reward?.items.FirstOrDefault() is { } item)
        {
            var opening = new UsePlayerItemTaskSLV(item, ActionType.OpenChest, ActionLocation.Shop);
            opening.RequestFailedEvent.Add((_, _) => StopOpening());
            isOpening = this.Try(opening);
        }

        Init();
    }

    private void StopOpening()
    {
        isOpening = false;
        if (!this.IsGone())
            Init();
    }

    /// <summary>The server has drawn what was in the chest.</summary>
    private void OnItemEvent(ItemEventArgs? args)
    {
        if (!isOpening || args is not UseRewardItemEventArgs { eventType: ItemEventType.UseWithReward, location: ActionLocation.Shop, rewards: [{ } found, ..] })
            return;
        StopOpening();
        if (UIController.Window<PurchasableRewardCompletePanel>() is not { } window)
            return;
        window.Init(found, productName.Text, productIcon.Sprite);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
