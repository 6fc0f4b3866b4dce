namespace Solvane.Game.Chats;

/// <summary>A line of a channel as its list shows it.</summary>
public sealed class ChatWrapper(Chat line, ChatRoomType room)
{
    /// <summary>A translation takes its place.</summary>
    public Chat Chat { get; private set; } = line;

    public ChatRoomType Room => room;

    /// <summary>The reader sees what was written, not the translation.</summary>
    public bool DisplayOriginal { get; set; } = IsForeign(line);

    public void Translate(Chat translated) => (Chat, DisplayOriginal) = (translated, IsForeign(translated));

    private static bool IsForeign(Chat line) => !SharedChatLanguageUtils.HasContentForLanguage(Player.GetCurrentPlayer()?.GetUserLanguage(), line);
}
