namespace Solvane.GameModel.Session;

/// <summary>Keeps the chats of one session. It ends with the session, or before the game loads anew.</summary>
public interface IChatManager : IDisposable
{
    /// <summary>What a line says, translated if need be.</summary>
    string GetContentForLanguage(IMessage message, string language);

    /// <summary>The session has its player.</summary>
    void Init();
}
