namespace Solvane.Game.Inbox;

/// <summary>How the inbox tells one family of entries, by what has happened.</summary>
internal abstract class NotificationRows : ITextKeys
{
    private readonly Dictionary<NotificationSource, Func<BaseNotification, UIRect, NotificationRow?>> rows = [];
    private readonly SortedSet<string> keys = [];
    private readonly HashSet<NotificationSource> silent = [];

    public IEnumerable<string> LanguageKeys => keys;

    public IEnumerable<NotificationSource> Sources => rows.Keys;

    /// <summary>Adds the row of an entry to a list; null for one that the family does not know, or that cannot be told.</summary>
    public NotificationRow? Create(BaseNotification entry, UIRect list)
    {
        if (rows.TryGetValue(entry.source, out var create))
            return create(entry, list);
        if (!silent.Contains(entry.source))
            LogUtils.LogError($"Notification UI does not exist for: {entry.NotificationType} source: {entry.source}");
        return null;
    }

    /// <summary>The player hears of it elsewhere, and the inbox says nothing.</summary>
    protected void Omit(NotificationSource source) => silent.Add(source);

    protected void Add<TRow, T>(NotificationSource source, Action<TRow, T> fill)
        where TRow : NotificationRow
        where T : BaseNotification => rows.Add(source, (entry, list) =>
        {
            TRow row = EngineUtils.InstantiateFromTemplate(Resources.Load<TRow>(typeof(TRow).Name)!, list);
            if (Guarded.Run(() =>
            {
                row.SetEntry(entry);
                fill(row, (T)entry);
            }))
                return row;
            SceneObject.Destroy(row.Object);
            return null;
        });

    /// <summary>A picture, a title and a sentence.</summary>
    /// <param name="source">What has happened.</param>
    /// <param name="icon">The picture's name.</param>
    /// <param name="title">The title's language key.</param>
    /// <param name="info">The sentence's language key.</param>
    /// <param name="words">What belongs into the sentence.</param>
    /// <param name="more">What the row shows besides.</param>
    protected void Tell<T>(
        NotificationSource source, string icon, string title, string info,
        Func<T, IEnumerable<object?>> words, Action<ComponentPanelBasicNotification, T>? more = null)
        where T : BaseNotification
    {
        keys.UnionWith([title, info]);
        Add<ComponentPanelBasicNotification, T>(source, (row, entry) =>
        {
            row.SetIcon(icon);
            row.SetTexts(LanguageContext.GetText(title), InboxTexts.Sentence(info, words(entry)));
            more?.Invoke(row, entry);
        });
    }

    /// <summary>The same where title, sentence or picture depend on the entry.</summary>
    protected void Tell<T>(NotificationSource source, Func<T, (string Icon, string Title, string Info)> tell,
        Action<ComponentPanelBasicNotification, T>? more = null)
        where T : BaseNotification => Add<ComponentPanelBasicNotification, T>(source, (row, entry) =>
        {
            var (icon, title, info) = tell(entry);
            row.SetIcon(icon);
            row.SetTexts(title, info);
            more?.Invoke(row, entry);
        });

    /// <summary>A march with its troops.</summary>
    /// <param name="source">What has happened.</param>
    /// <param name="title">The title's language key.</param>
    /// <param name="words">What belongs into the title.</param>
    /// <param name="more">What the row shows besides.</param>
    /// <param name="isHomeward">The march is on its way back.</param>
    /// <param name="isFriendly">It brings or meets friends.</param>
    /// <param name="isFolded">The troops are shown only when asked for.</param>
    protected void Report<T>(
        NotificationSource source, string title, Func<T, IEnumerable<object?>>? words = null,
        Action<ComponentPanelMarchNotification, T>? more = null,
        bool isHomeward = false, bool isFriendly = false, bool isFolded = false)
        where T : MarchNotification
    {
        keys.Add(title);
        Add<ComponentPanelMarchNotification, T>(source, (row, march) =>
        {
            row.Init(InboxTexts.Sentence(title, words?.Invoke(march) ?? []), march, isHomeward);
            row.ShowTroops(march.hero, march.units);
            row.SetExpanded(!isFolded);
            if (isFriendly)
                row.SetTitleColour(TextUtils.friendlyColor);
            more?.Invoke(row, march);
        });
    }
}
