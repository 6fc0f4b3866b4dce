/*
 * Holds rewards back while a video is showing and passes their premium currency on to
 * PremiumCurrencyToastPanel. AddToast shows them at once if no video is on; otherwise the event
 * that the video is hidden does so.
 */
namespace Solvane.Widgets;

/// <summary>Tells what premium currency the player has got, after the video if one is being watched.</summary>
public sealed class PlayerRewardToastController : Component
{
    private readonly List<PlayerRewardToast> toasts = [];

    public PlayerRewardToastController() => this.Listen(() => AdManager.Instance.VideoVisibilityChanged, (_, isShowing) =>
    {
        if (!isShowing)
            ShowToasts();
    });

    public void AddToast(PlayerRewardToast toast)
    {
        // Without a player who has a controller the reward is dropped, not kept for later.
        if (Player.GetCurrentPlayer()?.Controller == null)
            return;
        toasts.Add(toast);
        if (!AdManager.Instance.IsVideoShowing)
            ShowToasts();
    }

    private void ShowToasts()
    {
        Guarded.Each(toasts, ShowToast);
        // The list is emptied so that the next call does not tell the same rewards again.
        toasts.Clear();
    }

    private static void ShowToast(PlayerRewardToast toast)
    {
        if (toast.Reward.GetPremiumQuantity() is > 0 and var quantity)
            ToastAreaPanel.Show<PremiumCurrencyToastPanel>(panel => panel.Init(quantity));
    }
}
