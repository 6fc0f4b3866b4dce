namespace Solvane.Game.Alliances;

/// <summary>What has happened in the player's alliance, the latest first.</summary>
public sealed class AllianceLogPanel : WindowPanel
{
    private const int RowsPerFrame = 4;

    [Wired] private AlliancePanel alliancePanel = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollArea = null!;
    [Wired] private SceneObject nothingNote = null!;

    private readonly List<NotificationRow> scrollElements = [];
    private PlayerNotificationCategoryCache? awaited;
    private Routine? currentRoutine;

    public AllianceLogPanel()
    {
        this.Listen(hub => hub.NotificationEvent, (_, args) => OnNotificationEvent(args));
        this.Listen(hub => hub.AllianceEvent, (_, args) =>
        {
            if (args.EventType is AllianceEventType.Kicked or AllianceEventType.Leave)
                ActivityManager.Remove(GetType(), includeContentPanels: false);
        });
    }

    public override bool BlockInput => true;

    private static PlayerNotificationCategoryCache? Cache =>
        (Player.GetCurrentPlayer()?.Controller as CorePlayerController)?.GetNotificationCache().GetNotificationCache(NotificationCategory.Alliance);

    protected override void HandleEnabled()
    {
        nothingNote.SetActive(false);
        if (Player.GetCurrentPlayer()?.NetworkAlliance is not { } alliance || Cache is not { } cache)
            return;
        if (cache.IsInitialised())
        {
            SpawnNotificationsUI(cache);
            return;
        }

        awaited = cache;
        cache.NotificationParseEvent.Add(OnNotificationsParsed);
        cache.ParseNotificationsAsync(alliance.notifications);
    }

    protected override void HandleDisabled()
    {
        StopWaiting();
        StopRoutine(currentRoutine);
        EngineUtils.ClearComponentList(scrollElements);
    }

    private void OnNotificationsParsed(object? sender, EventArgs? args)
    {
        PlayerNotificationCategoryCache cache = awaited!;
        StopWaiting();
        SpawnNotificationsUI(cache);
    }

    private void StopWaiting()
    {
        awaited?.NotificationParseEvent.Remove(OnNotificationsParsed);
        awaited = null;
    }

    private void SpawnNotificationsUI(PlayerNotificationCategoryCache cache)
    {
        BaseNotification[] entries = [.. cache.GetBaseNotifications() ?? []];
        nothingNote.SetActive(entries.Length == 0);
        scrollArea.ResetVertical(1);
        MarkAsRead();
        currentRoutine = StartRoutine(AddRows(entries));
    }

    private IEnumerator<Wait> AddRows(BaseNotification[] entries)
    {
        for (int shown = 0; shown < entries.Length; shown++)
        {
            AddRow(entries[^(shown + 1)]);
            if (shown % RowsPerFrame == RowsPerFrame - 1)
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

    /// <summary>All members share the log, so each device remembers how far its player has read.</summary>
    private void MarkAsRead()
    {
        StoredSettings.AllianceLogRead.Value = TimerManager.GetServerTimeSeconds();
        alliancePanel.UpdateNotifications();
    }

    private void OnNotificationEvent(NotificationEventArgs args)
    {
        if (awaited != null || args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { category: NotificationCategory.Alliance } added }
            || Cache?.GetBaseNotifications()?.LastOrDefault(one => one.notification == added) is not { } entry)
            return;
        if (AddRow(entry) is { } row)
            EngineUtils.MoveToTop(row.Object);
        nothingNote.SetActive(false);
        MarkAsRead();
    }
}
