namespace Solvane.Game.UI;

/// <summary>Tells what premium currency the player has got, after the video if one is being watched.</summary>
public sealed class PlayerRewardToastController : Component
{
    private readonly List<PlayerRewardToast> toasts = [];

    public void AddToast(PlayerRewardToast toast)
    {
        if (Player.GetCurrentPlayer()?.Controller is not { } controller)
            return;
        toasts.Add(toast);
        if (!controller.IsVideoShowing)
            ShowToasts();
    }

    /// <summary>Whoever has shown a video calls this when it has closed.</summary>
    public void ShowToasts()
    {
        Guarded.Each(toasts, ShowToast);
        toasts.Clear();
    }

    private static void ShowToast(PlayerRewardToast toast)
    {
        if (toast.Reward.GetPremiumQuantity() is > 0 and var quantity)
            ToastAreaPanel.Show<PremiumCurrencyToastPanel>(panel => panel.Init(quantity));
    }
}
