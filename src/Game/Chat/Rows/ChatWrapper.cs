namespace Solvane.Game.Chats;

/// <summary>A line of a channel as its list shows it.</summary>
public sealed class ChatWrapper(Chat line, ChatRoomType room)
{
    private bool isTurnedBack;

    /// <summary>A translation takes its place.</summary>
    public Chat Chat { get; private set; } = line;

    public ChatRoomType Room => room;

    /// <summary>
    /// The reader sees what was written: because they want to, or because it was not translated into the language that they read now.
    /// </summary>
    public bool DisplayOriginal
    {
        get => isTurnedBack || !SharedChatLanguageUtils.HasContentForLanguage(Player.GetCurrentPlayer()?.GetUserLanguage(), Chat);
        set => isTurnedBack = value;
    }

    public void Translate(Chat translated) => (Chat, isTurnedBack) = (translated, false);
}
