namespace Solvane.Game.Chats;

/// <summary>
/// What the player has begun to write, and what the server has yet to answer. It outlives the chat: after a long time
/// without a link the game loads anew.
/// </summary>
internal static class ChatDrafts
{
    private static readonly Dictionary<ChatReader, string> begun = [];
    private static readonly List<(ChatReader Reader, string Said)> sent = [];

    static ChatDrafts() => GameClient.ManagerChanged += _ =>
    {
        begun.Clear();
        sent.Clear();
    };

    /// <summary>The server has taken or refused some words.</summary>
    public static Signal Answered { get; } = new();

    public static string Find(ChatReader reader) => begun.GetValueOrDefault(reader, "");

    public static void Keep(ChatReader reader, string text) => begun[reader] = text;

    public static bool IsSending(ChatReader reader) => sent.Exists(words => words.Reader == reader);

    /// <summary>Remembers words until the server has answered.</summary>
    public static void Await(ChatReader reader, string said, ChatMessageTask task)
    {
        (ChatReader, string) words = (reader, said);
        sent.Add(words);
        task.RequestReceivedEvent.Add((_, _) => Forget(words));
        task.RequestFailedEvent.Add((_, _) => Forget(words));
    }

    /// <summary>The game has loaded anew. Nobody has to write again what was on its way.</summary>
    public static void Recover()
    {
        foreach ((ChatReader reader, string said) in sent.AsEnumerable().Reverse())
            Keep(reader, $"{said} {Find(reader)}".TrimEnd());
        sent.Clear();
    }

    private static void Forget((ChatReader Reader, string Said) words)
    {
        sent.Remove(words);
        Answered.Raise();
    }
}
