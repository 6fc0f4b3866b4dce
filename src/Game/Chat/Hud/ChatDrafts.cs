namespace Solvane.Game.Chats;

/// <summary>
/// What the player has begun to write, and what the server has yet to answer. It outlives the chat: after a long time
/// without a link the game loads anew.
/// </summary>
internal static class ChatDrafts
{
    /// <summary>Device and server do not have quite the same time.</summary>
    private const int Leeway = 2;

    private static readonly Dictionary<ChatReader, string> begun = [];
    private static readonly List<Words> sent = [];

    /// <summary>What had no answer when the game loaded anew. It may have arrived all the same.</summary>
    private static readonly List<Words> unanswered = [];

    static ChatDrafts() => GameClient.ManagerChanged += _ =>
    {
        begun.Clear();
        sent.Clear();
        unanswered.Clear();
    };

    /// <summary>The server has taken or refused some words.</summary>
    public static Signal Answered { get; } = new();

    /// <summary>Whether there are words without an answer, and it is known by now what was said, which takes a while at times.</summary>
    public static bool HasUnanswered(ChatReader reader) => unanswered.Exists(words => words.Reader == reader)
        && (reader.Room == ChatRoomType.Message || ChatManager.Get()?.GetChannel(reader.Room)?.isPolled == true);

    /// <summary>Nobody has to write again what was on its way and is not among the lines.</summary>
    public static string Find(ChatReader reader)
    {
        List<Words> lost = HasUnanswered(reader) ? unanswered.FindAll(words => words.Reader == reader) : [];
        unanswered.RemoveAll(lost.Contains);
        lost.RemoveAll(HasArrived);
        if (lost.Count > 0)
            begun[reader] = string.Join(' ', lost.Select(words => words.Said).Append(begun.GetValueOrDefault(reader))).TrimEnd();
        return begun.GetValueOrDefault(reader, "");
    }

    public static void Keep(ChatReader reader, string text) => begun[reader] = text;

    public static bool IsSending(ChatReader reader) => sent.Exists(words => words.Reader == reader);

    /// <summary>Remembers words until the server has answered.</summary>
    public static void Await(ChatReader reader, string said, ChatMessageTask task)
    {
        var words = new Words(reader, said, TimerManager.GetServerTimeSeconds());
        sent.Add(words);
        task.RequestReceivedEvent.Add((_, _) => Forget(words));
        task.RequestFailedEvent.Add((_, _) => Forget(words));
    }

    /// <summary>The game has loaded anew.</summary>
    public static void Recover()
    {
        unanswered.AddRange(sent);
        sent.Clear();
    }

    private static bool HasArrived(Words words)
    {
        IEnumerable<IMessage>? lines = words.Reader.Room == ChatRoomType.Message
            ? Player.GetCurrentPlayer()?.conversations.Find(one => one.Target == words.Reader.Uid)?.messages
            : ChatManager.Get()?.GetChannel(words.Reader.Room)?.chat;
        return lines?.Any(line =>
            line.Sender == words.Reader.Writer && line.Content == words.Said && line.SentTime >= words.Time - Leeway) == true;
    }

    private static void Forget(Words words)
    {
        sent.Remove(words);
        Answered.Raise();
    }

    private sealed record Words(ChatReader Reader, string Said, long Time);
}
