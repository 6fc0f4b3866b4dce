namespace Solvane.GameModel.Data;

public partial class Channel : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("last_id")] public long LastId { get; set; }
    [From("limit")] public int Limit { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("chat")] public readonly List<Chat> chat = [];
    public bool subscribed;
    public bool isPolled;

    /// <summary>Whether the lines are known, fetched or heard.</summary>
    public bool IsPolled => isPolled || chat.Count > 0;

    public static int ChatSortPredicate(Chat a, Chat b) => a.Id.CompareTo(b.Id);

    public void SetPolled(IEnumerable<Chat> lines)
    {
        Chat[] fetched = [.. lines];
        chat.Clear();
        chat.AddRange(fetched);
        chat.Sort(ChatSortPredicate);
        isPolled = true;
    }

    /// <summary>Makes room by dropping the oldest line.</summary>
    public void AddChat(Chat chatMessage)
    {
        if (chat.Count > 0 && chat.Count + 1 > Limit)
            chat.RemoveAt(0);
        chat.Add(chatMessage);
        chat.Sort(ChatSortPredicate);
    }

    /// <summary>Puts the line in place of the one with its id; false when there is none.</summary>
    public bool UpdateChat(Chat chatMessage)
    {
        int index = chat.FindIndex(line => line.Id == chatMessage.Id);
        if (index >= 0)
            chat[index] = chatMessage;
        return index >= 0;
    }

    /// <summary>Hears new lines from now on.</summary>
    public void Subscribe()
    {
        if (subscribed || GameClient.Session is not { } session)
            return;
        session.GetWatcherManager()?.ChannelWatcher.Subscribe(UniqueId);
        subscribed = true;
    }

    public void Unsubscribe()
    {
        if (!subscribed || GameClient.Session is not { } session)
            return;
        session.GetWatcherManager()?.ChannelWatcher.Unsubscribe(UniqueId);
        subscribed = false;
    }

    /// <summary>Hears nothing more, and begins anew when it is heard again.</summary>
    public void Forget()
    {
        Unsubscribe();
        chat.Clear();
        isPolled = false;
    }
}
