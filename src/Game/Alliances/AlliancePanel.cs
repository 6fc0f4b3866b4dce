namespace Solvane.Game.Alliances;

/// <summary>
/// The tabs that lead from one window of the player's alliance to the next, with what is new behind them. Each of these windows has them:
/// <code>&lt;Include file="AlliancePanel"/></code>
/// </summary>
public sealed class AlliancePanel : Component
{
    /// <summary>In the order of the tabs.</summary>
    private static readonly string[] windows =
        [nameof(AllianceInformationPanel), nameof(AllianceLogPanel), nameof(AllianceCachesPanel), nameof(AllianceStoreCategoryPanel)];

    /// <summary>Caches that can be opened, which takes an alliance.</summary>
    public static int ClaimableCaches => Player.GetCurrentPlayer() is { } player && player.HasAlliance() ? player.GetClaimableCaches() : 0;

    [Wired] private TabSet tabs = null!;
    [Wired] private CountBadge allianceLogNotification = null!;
    [Wired] private CountBadge allianceCacheNotification = null!;

    public AlliancePanel()
    {
        this.Follow(hub => hub.NotificationEvent, UpdateNotifications);
        this.EachMinute(UpdateNotifications);
        this.Follow(hub => hub.AllianceEvent, UpdateNotifications);
    }

    /// <summary>Counts anew what the player has not seen; the button of the HUD tells it too.</summary>
    public void UpdateNotifications()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        allianceLogNotification.SetValue(player.GetNotificationUnreadCount(NotificationType.Alliance));
        allianceCacheNotification.SetValue(ClaimableCaches);
        UIController.Part<AllianceHUDPanel>()?.UpdateUnreadCounter();
    }

    protected override void HandleEnabled()
    {
        string? own = Object.GetInParents<WindowPanel>()?.GetType().Name;
        tabs.Select(Math.Max(0, Array.IndexOf(windows, own)));
        UpdateNotifications();
    }

    private void OnTab(int tab)
    {
        if (tab == 0)
            AllianceInformationPanel.OpenOwn(animate: false);
        else if (UIController.Window(windows[tab]) is { } window)
            ActivityManager.NewActivity(window, false);
    }
}
