namespace Solvane.GameModel.Data;

public static class IMessageExtensions
{
    /// <summary>What a reader sees: the own words as they were written, those of others in the reader's language.</summary>
    public static string GetCorrectLanguageContent(this IMessage message, long playerId, string? playerLanguage) =>
        message.Sender == playerId ? message.Content : SharedChatLanguageUtils.GetContentForLanguage(playerLanguage, message);
}
