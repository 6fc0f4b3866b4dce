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
            ForgetWarning();

        currentTabCategory = category;
        tabs.Select(Array.IndexOf(categories, category));
        if (Player.GetCurrentPlayer() is { } player)
            entries.Show(category, player.notifications, OnShown);
    }

    protected override void HandleEnabled() => ActivateTab(IsOpening ? ChooseTab() : currentTabCategory);

    /// <summary>Battles that were announced, else the tab that was shown last, unless it has nothing new and another one has.</summary>
    private NotificationCategory ChooseTab()
    {
        // The entries themselves know their tab only once they have been read.
        if (GameClient.Session?.GetNotificationParser() is not { } parser || Player.GetCurrentPlayer() is not { } player)
            return currentTabCategory;
        NotificationCategory[] unread =
            [.. player.notifications.Where(one => !one.Read).Select(parser.GetCategory).Where(categories.Contains)];
        // Battles against camps stand among the marches.
        if (hasUnreadHostileNofications && (unread.Length == 0 || unread.Contains(NotificationCategory.Hostile)))
            return NotificationCategory.Hostile;
        return unread.Length == 0 || unread.Contains(currentTabCategory) ? currentTabCategory : unread[^1];
    }

    private void OnTab(int tab) => ActivateTab(categories[tab]);

    private void OnShown(IReadOnlyList<BaseNotification> shown)
    {
        MarkAsRead(shown);
        UpdateNotificationCounters();
    }

    private void ForgetWarning()
    {
        UIController.Part<MarchWarningHUD>()?.ResetPanelState();
        hasUnreadHostileNofications = false;
    }

    private void MarkAsRead(IReadOnlyList<BaseNotification> shown)
    {
        bool hasNew = false;
        bool hasWon = false;
        bool hasBattle = false;
        foreach (BaseNotification entry in shown)
        {
            if (entry.notification.Read)
                continue;
            hasNew = entry.notification.Read = true;
            if (entry is not CombatMarchNotification battle)
                continue;
            hasBattle = true;
            hasWon |= Measure(battle);
        }

        // What this client cannot tell has no row, and would be counted as new for ever.
        foreach (Notification untold in Player.GetCurrentPlayer()?.notifications.FindAll(IsNewHere) ?? [])
            hasNew = untold.Read = true;

        // Battles against camps stand among the marches.
        if (hasBattle)
            ForgetWarning();

        // A player who has won likes the game, and is asked when all windows are closed.
        if (hasWon)
            RateUsPanel.Show();
        if (hasNew)
            new MarkNotificationsReadTask(currentTabCategory).Execute();
    }

    private bool IsNewHere(Notification entry) => !entry.Read && entry.category == currentTabCategory;

    /// <summary>Marks an entry that has come while the player was looking.</summary>
    private void MarkAsRead(Notification entry)
    {
        entry.Read = true;
        new MarkNotificationsReadTask(currentTabCategory).Execute();
    }

    /// <summary>Tells the analytics of a battle, and returns whether the player has won it.</summary>
    private static bool Measure(CombatMarchNotification battle)
    {
        bool isOwn = battle.source != NotificationSource.Attacked;
        CombatOutcome outcome = CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(battle.source, battle.outcome);
        MarchArmy army = isOwn ? battle.combatResult.attacker : battle.combatResult.defender;
        bool isVictory = outcome.IsVictory();
        AnalyticsEventsManager.Get()?.SendBattle(isVictory, battle.intent, isOwn, army.GetTotalPowerLoss(false));
        return isVictory;
    }

    private void UpdateNotificationCounters()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        for (int tab = 0; tab < categories.Length; tab++)
            tabs.Tabs[tab].SetNotificationCount(
                player.notifications.Count(one => !one.Read && one.category == categories[tab]), isCappedLow: true);
    }

    private void OnNotificationEvent(NotificationEventArgs args)
    {
        if (args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added
            or NotificationEventType.Removed, notification: { } entry })
            return;
        if (args.eventType == NotificationEventType.Removed)
            entries.Remove(entry);
        else if (entries.Add(entry))
            MarkAsRead(entry);
        UpdateNotificationCounters();
    }
}
