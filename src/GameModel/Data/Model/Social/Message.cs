/*
 * Holds one message of a private conversation, read by others through IMessage.
 */
namespace Solvane.GameModel.Data;

public partial class Message : GameData, IMessage
{
    [From("content")] public string Content { get; set; } = "";
    [From("language")] public string? Language { get; set; }
    [From("sender")] public long Sender { get; set; }
    [From("target")] public long Target { get; set; }
    /// <summary>
    /// Conversation.AddMessage places messages by this time; one with an equal time goes after
    /// those already there.
    /// </summary>
    [From("sent_ts")] public long SentTime { get; set; }
    [From("translations")] public readonly List<Translation> translations = [];
    /// <summary>
    /// Conversation counts messages as unread while this is false, and MarkRead sets it on its
    /// whole list.
    /// </summary>
    [From("read")] public bool Read { get; set; }
    public bool IsTagParsed { get; set; }

    IReadOnlyList<Translation> IMessage.Translations => translations;

    /// <summary>Null in a session without chats.</summary>
    public string? GetContentForLanguage(string language) =>
        SharedPlayerUtils.GetServiceNoErrors<IChatManager>()?.GetContentForLanguage(this, language);
}
