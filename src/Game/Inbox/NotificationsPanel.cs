namespace Solvane.Game.Inbox;

/// <summary>
/// The player's inbox, the latest first. Thousands of entries may have piled up: rows are made a few in each frame, and further ones only when
/// the player comes near the end.
/// </summary>
public sealed class NotificationsPanel : WindowPanel
{
    private const int NotificationSpawnRate = 4;

    /// <summary>In the order of the tabs. News of the alliance stand in its own windows.</summary>
    private static readonly NotificationCategory[] categories =
        [NotificationCategory.General, NotificationCategory.Progress, NotificationCategory.Hostile, NotificationCategory.Passive];

    [Wired] private TabSet tabs = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollRegion = null!;
    [Wired] private UIRect noNotificationsText = null!;

    /// <summary>How many rows are made at a time, and how near the end the next ones are: 0 is the end, 1 the top.</summary>
    [Wired] private int groupLimit = 10;
    [Wired] private float scrollRefresh = 0.25f;

    private readonly List<NotificationRow> scrollElements = [];
    private NotificationCategory currentTabCategory = NotificationCategory.Progress;
    private Routine? currentScrollLoadRoutine;
    private PlayerNotificationCategoryCache? awaited;

    /// <summary>How many entries have had their turn, from the latest.</summary>
    private int shown;
    private bool hasUnreadHostileNofications;

    public NotificationsPanel() => this.Listen(hub => hub.NotificationEvent, (_, args) => OnNotificationEvent(args));

    public override bool BlockInput => true;

    private static PlayerNotificationCategoryCache? GetCache(NotificationCategory category) =>
        (Player.GetCurrentPlayer()?.Controller as CorePlayerController)?.GetNotificationCache().GetNotificationCache(category);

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
        RepopulateScrollView();
    }

    protected override void HandleEnabled() => ActivateTab(hasUnreadHostileNofications ? NotificationCategory.Hostile : currentTabCategory);

    protected override void HandleDisabled()
    {
        StopWaiting();
        ClearNotificationsUI();
    }

    private void OnTab(int tab) => ActivateTab(categories[tab]);

    private void RepopulateScrollView()
    {
        StopWaiting();
        ClearNotificationsUI();
        noNotificationsText.Object.SetActive(false);
        scrollRegion.ResetVertical(1);
        if (Player.GetCurrentPlayer() is not { } player || GetCache(currentTabCategory) is not { } cache)
            return;
        if (cache.IsInitialised())
        {
            ShowEntries(cache);
            return;
        }

        awaited = cache;
        cache.NotificationParseEvent.Add(OnNotificationsParsed);
        if (!cache.ParseNotificationsAsync(player.notifications) && !cache.IsParsing())
            LogUtils.LogWarning("Cannot display notifications for category: " + currentTabCategory);
    }

    private void OnNotificationsParsed(object? sender, EventArgs? args)
    {
        PlayerNotificationCategoryCache cache = awaited!;
        StopWaiting();
        ShowEntries(cache);
    }

    private void StopWaiting()
    {
        awaited?.NotificationParseEvent.Remove(OnNotificationsParsed);
        awaited = null;
    }

    private void ShowEntries(PlayerNotificationCategoryCache cache)
    {
        IReadOnlyList<BaseNotification> entries = cache.GetBaseNotifications()!;
        noNotificationsText.Object.SetActive(entries.Count == 0);
        MarkAsRead(entries);
        UpdateNotificationCounters();
        currentScrollLoadRoutine = StartRoutine(AddRows(entries));
    }

    private void ClearNotificationsUI()
    {
        StopRoutine(currentScrollLoadRoutine);
        EngineUtils.ClearComponentList(scrollElements);
        shown = 0;
    }

    private IEnumerator<Wait> AddRows(IReadOnlyList<BaseNotification> entries)
    {
        int last = shown + groupLimit;
        while (shown < Math.Min(last, entries.Count))
        {
            // Counted first: one that cannot be told must not be tried again.
            AddRow(entries[entries.Count - ++shown]);
            if (shown % NotificationSpawnRate == 0)
                yield return Wait.Frame;
        }

        foreach (BaseNotification entry in entries)
            entry.NotificationDisplayRead = true;
    }

    private NotificationRow? AddRow(BaseNotification entry)
    {
        NotificationRow? row = NotificationComponentFactory.CreateNotificationUI(entry, scrollView);
        if (row != null)
            scrollElements.Add(row);
        return row;
    }

    private void MarkAsRead(IReadOnlyList<BaseNotification> entries)
    {
        bool hasNew = false;
        foreach (BaseNotification entry in entries)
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

    /// <summary>What comes while its tab is looked at stands at the top at once.</summary>
    private void OnNotificationEvent(NotificationEventArgs args)
    {
        if (args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } added })
            return;
        if (added.category == currentTabCategory && GetCache(added.category)?.GetBaseNotifications()?.LastOrDefault(one => one.notification == added) is { } entry)
        {
            shown++;
            if (AddRow(entry) is { } row)
                EngineUtils.MoveToTop(row.Object);
            HideFarRows();
            noNotificationsText.Object.SetActive(false);
            added.Read = true;
        }

        UpdateNotificationCounters();
    }

    /// <summary>Thousands of rows would take their time in each frame, though only a handful is seen.</summary>
    private void HideFarRows()
    {
        Rect view = scrollRegion.Viewport!.Rect;
        float offset = scrollView.LocalPosition.Y;
        foreach (NotificationRow row in scrollElements)
        {
            float place = offset + row.UIRect!.LocalPosition.Y;
            Rect own = row.UIRect.Rect;
            row.SetNear(place + own.High.Y > view.Low.Y - view.Height && place + own.Low.Y < view.High.Y + view.Height);
        }
    }

    private void OnScroll()
    {
        HideFarRows();
        if (scrollRegion.VerticalNormalizedPosition <= scrollRefresh && currentScrollLoadRoutine?.IsRunning != true
            && GetCache(currentTabCategory)?.GetBaseNotifications() is { } entries && shown < entries.Count)
            currentScrollLoadRoutine = StartRoutine(AddRows(entries));
    }
}
