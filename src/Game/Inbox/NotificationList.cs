namespace Solvane.Game.Inbox;

/// <summary>
/// Entries of the inbox as rows, the latest first. Thousands may have piled up: rows are made a few in each frame, and further ones only
/// when the player comes near the end.
/// <code>&lt;Include file="NotificationList" id="entries"/>   entries.Show(NotificationCategory.Alliance,
/// alliance.notifications, OnShown);</code>
/// </summary>
public sealed class NotificationList : Component
{
    private const int NotificationSpawnRate = 4;

    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollRegion = null!;
    [Wired] private UIRect noNotificationsText = null!;

    /// <summary>How many rows are made at a time, and how near the end the next ones are: 0 is the end, 1 the top.</summary>
    [Wired] private int groupLimit = 10;
    [Wired] private float scrollRefresh = 0.25f;

    private readonly List<NotificationRow> scrollElements = [];

    /// <summary>Which entries the player has left unfolded, and which not.</summary>
    private readonly Dictionary<long, bool> folds = [];
    private NotificationCategory category;
    private Action<IReadOnlyList<BaseNotification>> onShown = null!;
    private Routine? currentScrollLoadRoutine;
    private PlayerNotificationCategoryCache? awaited;

    /// <summary>How many entries have had their turn, from the latest.</summary>
    private int shown;

    public NotificationList() => this.EachMinute(() => scrollElements.ForEach(row => row.ShowAge()));

    private PlayerNotificationCategoryCache? Cache =>
        (Player.GetCurrentPlayer()?.Controller as CorePlayerController)?.GetNotificationCache().GetNotificationCache(category);

    /// <summary>Shows the entries of a category in place of what there was.</summary>
    /// <param name="wanted">The category.</param>
    /// <param name="notifications">What they are read from when that has not been done yet.</param>
    /// <param name="shownEntries">Gets all entries as soon as they are known.</param>
    public void Show(NotificationCategory wanted, List<Notification> notifications, Action<IReadOnlyList<BaseNotification>> shownEntries)
    {
        Clear();
        (category, onShown) = (wanted, shownEntries);
        scrollRegion.ResetVertical(1);
        if (Cache is not { } cache)
            return;
        if (cache.IsInitialised())
        {
            ShowEntries(cache);
            return;
        }

        awaited = cache;
        cache.NotificationParseEvent.Add(OnNotificationsParsed);
        if (!cache.ParseNotificationsAsync(notifications) && !cache.IsParsing())
            LogUtils.LogWarning("Cannot display notifications for category: " + category);
    }

    /// <summary>What comes while its category is looked at stands at the top at once.</summary>
    /// <returns>Whether it did.</returns>
    public bool Add(Notification added)
    {
        if (awaited != null || added.category != category
            || Cache?.GetBaseNotifications()?.LastOrDefault(one => one.notification == added) is not { } entry)
            return false;
        shown++;
        float before = scrollView.Rect.Height;
        if (AddRow(entry) is { } row)
        {
            EngineUtils.MoveToTop(row.Object);
            // Before that it lies in the middle, which is far away in a long list.
            UILayout.RebuildNow(scrollView);
            // Whoever reads further down has still to see it.
            entry.NotificationDisplayRead = scrollView.AnchoredPosition.Y <= 0;
            KeepPlace(before);
        }

        HideFarRows();
        ShowWhetherEmpty();
        return true;
    }

    /// <summary>Takes an entry away that is over, if it is shown.</summary>
    public void Remove(Notification removed)
    {
        if (scrollElements.Find(row => ReferenceEquals(row.Entry, removed)) is not { } found)
            return;
        shown--;
        scrollElements.Remove(found);
        SceneObject.Destroy(found.Object);
        HideFarRows();
        ShowWhetherEmpty();
    }

    protected override void HandleDisabled() => Clear();

    /// <summary>The list has grown at its top. Whoever reads further down goes on reading there.</summary>
    private void KeepPlace(float heightBefore)
    {
        if (scrollView.AnchoredPosition.Y <= 0)
            return;
        scrollRegion.ScrollTowards(scrollView.AnchoredPosition + new Vector2(0, scrollView.Rect.Height - heightBefore));
    }

    private void Clear()
    {
        StopWaiting();
        StopRoutine(currentScrollLoadRoutine);
        foreach (IFoldingRow row in scrollElements.OfType<IFoldingRow>())
            folds[row.Owner] = row.IsUnfolded;
        EngineUtils.ClearComponentList(scrollElements);
        noNotificationsText.Object.SetActive(false);
        shown = 0;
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
        IReadOnlyList<BaseNotification> entries = cache.GetBaseNotifications() ?? [];
        onShown(entries);
        currentScrollLoadRoutine = StartRoutine(AddRows(entries));
    }

    private IEnumerator<Wait> AddRows(IReadOnlyList<BaseNotification> entries)
    {
        // Some entries have no row, and nobody could scroll on from a list that such ones have left empty.
        int last = scrollElements.Count + groupLimit;
        while (shown < entries.Count && scrollElements.Count < last)
        {
            // Counted first: one that cannot be told must not be tried again.
            AddRow(entries[entries.Count - ++shown]);
            if (shown % NotificationSpawnRate == 0)
                yield return Wait.Frame;
        }

        ShowWhetherEmpty();
        // News looks new until the player has come down to it.
        foreach (BaseNotification entry in entries.TakeLast(shown))
            entry.NotificationDisplayRead = true;
    }

    private void ShowWhetherEmpty() =>
        noNotificationsText.Object.SetActive(scrollElements.Count == 0 && shown >= (Cache?.GetBaseNotifications()?.Count ?? 0));

    private NotificationRow? AddRow(BaseNotification entry)
    {
        NotificationRow? row = NotificationComponentFactory.CreateNotificationUI(entry, scrollView);
        if (row is IFoldingRow folding && folds.TryGetValue(folding.Owner, out bool isUnfolded))
            folding.IsUnfolded = isUnfolded;
        if (row != null)
            scrollElements.Add(row);
        return row;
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
            && Cache?.GetBaseNotifications() is { } entries && shown < entries.Count)
            currentScrollLoadRoutine = StartRoutine(AddRows(entries));
    }
}
