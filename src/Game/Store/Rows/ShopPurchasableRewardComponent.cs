/*
 * Offers the free chest and opens it in the same tap. Init derives the whole display from
 * FindReady and isOpening: button, spinner or countdown to the next mission refresh. OnBuy first
 * sends the purchase and then, through Open, the use of the item received; the answer resets
 * isOpening and shows the reward.
 */
namespace Solvane.Game.Store;

/// <summary>The chest that the shop gives to everyone, with each new set of missions.</summary>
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
    /// <summary>
    /// True from the sending of the opening request until its answer or failure. It keeps the
    /// button visible but locked, although the chest may already count as purchased.
    /// </summary>
    private bool isOpening;

    public ShopPurchasableRewardComponent()
    {
        countdown = new Countdown(this) { Format = TimeUtils.GetClockText };
        this.Follow(hub => hub.PurchasableRewardEvent, Init);
    }

    /// <summary>The free chest, if it can be had now.</summary>
    public static PurchasableReward? FindReady() =>
        Player.GetCurrentPlayer()?.purchasableRewards.Get(FreeShopBox) is { Purchased: 0 } reward ? reward : null;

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

    /// <summary>
    /// With a refresh at 5000 and server time 4400 this gives 600. A refresh that has passed, or a
    /// missing player, gives 0 and never a negative time.
    /// </summary>
    private static long GetWait() => Math.Max(
        0,
        (Player.GetCurrentPlayer()?.Controller?.GetMissionController().GetNextMissionRefresh() ?? 0) - TimerManager.GetServerTimeSeconds());

    /// <summary>Static, since the answer counts also when the row is gone.</summary>
    private static bool Open(ShopPurchasableRewardComponent row, Item chest)
    {
        (string name, Sprite? picture) = (row.productName.Text, row.productIcon.Sprite);
        // Name and picture were read before sending, because the row may be gone or changed when
        // the answer comes.
        var opening = new UsePlayerItemTaskSLV(chest, ActionType.OpenChest, ActionLocation.Shop);
        opening.RequestFailedEvent.Add((_, _) => row.StopOpening());
        opening.RequestReceivedEvent.Add((_, _) =>
        {
            // Unlocks the button before looking at the rewards, so an empty answer does not leave
            // the spinner running.
            row.StopOpening();
            if (opening.Rewards is not [{ } found, ..])
                return;
            // A player who looks at something else by now is told by a short notice.
            if (!row.IsActiveAndEnabled || UIController.Window<PurchasableRewardCompletePanel>() is not { } window)
            {
                BundleOpenedToastPanel.Tell(name, RewardLines.Of(opening.Rewards));
                return;
            }

            window.Init(found, name, picture);
            ActivityManager.Show(window, PanelType.Popup, false);
        });
        return row.Try(opening);
    }

    private void OnBuy()
    {
        if (isOpening || FindReady() is not { } chest || !this.Try(new PurchasableRewardTask(chest, ActionLocation.Shop)))
            return;
        SoundManager.instance?.PlayBuyPressSFX();
        // A reward without items leaves isOpening false, as does an opening request that could not
        // be sent.
        if (chest.Reward?.items.FirstOrDefault() is { } item)
            isOpening = Open(this, item);
        Init();
    }

    private void StopOpening()
    {
        // The flag is reset even if the row is gone; only the display needs a living row.
        isOpening = false;
        if (!this.IsGone())
            Init();
    }
}
