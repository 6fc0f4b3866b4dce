namespace Solvane.Game.Chats;

/// <summary>A private message as its conversation shows it.</summary>
/// <param name="Message">What was written.</param>
/// <param name="Conversation">Whose copies of the other player's name and portrait are shown.</param>
public sealed record MessageWrapper(Message Message, Conversation Conversation)
{
    /// <summary>The reader sees what was written, not the translation.</summary>
    public bool DisplayOriginal { get; set; }
}
