namespace Solvane.Game.Inbox;

/// <summary>The player's inbox, a tab for each category.</summary>
public sealed class NotificationsPanel : WindowPanel
{
    /// <summary>In the order of the tabs. News of the alliance stand in its own windows.</summary>
    private static readonly NotificationCategory[] categories =
        [NotificationCategory.General, NotificationCategory.Progress, NotificationCategory.Hostile, NotificationCategory.Passive];

    [Wired] private TabSet tabs = null!;
    [Wired] private NotificationList entries = null!;

    private NotificationCategory currentTabCategory = NotificationCategory.Progress;
    private bool hasUnreadHostileNofications;

    public NotificationsPanel() => this.Listen(hub => hub.NotificationEvent, (_, args) => OnNotificationEvent(args));

    public override bool BlockInput => true;

    /// <summary>The inbox opens with the battles next time.</summary>
    public void SetUnreadHostileNofications(bool hasUnread) => hasUnreadHostileNofications = hasUnread;

    public void ActivateTab(NotificationCategory category)
    {
        if (category == NotificationCategory.Hostile)
        {
            UIController.GetUIController()?.mainHudPanel?.marchWarningHUDPanel?.ResetPanelState();
            hasUnreadHostileNofications = false;
        }

        currentTabCategory = category;
        tabs.Select(Array.IndexOf(categories, category));
        if (Player.GetCurrentPlayer() is { } player)
            entries.Show(category, player.notifications, OnShown);
    }

    protected override void HandleEnabled() => ActivateTab(hasUnreadHostileNofications ? NotificationCategory.Hostile : currentTabCategory);

    private void OnTab(int tab) => ActivateTab(categories[tab]);

    private void OnShown(IReadOnlyList<BaseNotification> shown)
    {
        MarkAsRead(shown);
        UpdateNotificationCounters();
    }

    private void MarkAsRead(IReadOnlyList<BaseNotification> shown)
    {
        bool hasNew = false;
        foreach (BaseNotification entry in shown)
        {
            if (entry.notification.Read)
                continue;
            hasNew = entry.notification.Read = true;
            if (entry is CombatMarchNotification battle)
                Measure(battle);
        }

        if (hasNew)
            new MarkNotificationsReadTask(currentTabCategory).Execute();
    }

    private static void Measure(CombatMarchNotification battle)
    {
        bool isOwn = battle.IsMarchOwnedByPlayer();
        CombatOutcome outcome = CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(battle.source, battle.outcome);
        MarchArmy army = isOwn ? battle.combatResult.attacker : battle.combatResult.defender;
        AnalyticsEventsManager.Get()?.SendBattle(
            CombatMarchNotificationComponent.IsVictory(outcome), battle.intent, isOwn, army.GetTotalPowerLoss(false));
    }

    private void UpdateNotificationCounters()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        for (int tab = 0; tab < categories.Length; tab++)
            tabs.Tabs[tab].SetNotificationCount(player.notifications.Count(one => !one.Read && one.category == categories[tab]), isCappedLow: true);
    }

    private void OnNotificationEvent(NotificationEventArgs args)
    {
        if (args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } added })
            return;
        if (entries.Add(added))
            added.Read = true;
        UpdateNotificationCounters();
    }
}
