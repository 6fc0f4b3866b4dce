/*
 * Chooses between the text of a message as it was written and the translations that it carries. A
 * wanted language is first mapped to a supported one by GetSupportedTranslation, and Find then
 * takes the first translation in exactly that language. Nothing is translated or requested here.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Which text of a translated chat line a player sees.</summary>
public static class SharedChatLanguageUtils
{
    /// <summary>The language itself if there are translations into it, else the client's, else the game's.</summary>
    public static string GetSupportedTranslation(string? language)
    {
        if (SharedUILanguageUtils.IsSupportedLanguage(language))
            return language!;
        string? configured = GameClient.GetManager()?.ConfigFile?.Language;
        return SharedUILanguageUtils.IsSupportedLanguage(configured) ? configured! : LanguageContext.Instance.GetDefaultLanguageCode();
    }

    /// <summary>
    /// Falls back to the original text when no translation matches, so callers need not check
    /// first.
    /// </summary>
    public static string GetContentForLanguage(string? language, IMessage message) =>
        Find(language, message)?.Content ?? message.Content;

    /// <summary>
    /// Also true when the message was written in the wanted language and needs no translation.
    /// </summary>
    public static bool HasContentForLanguage(string? language, IMessage message) =>
        !string.IsNullOrEmpty(language) && (message.Language == GetSupportedTranslation(language) || Find(language, message) != null);

    /// <summary>Whether the current player reads a translation and not what was written.</summary>
    public static bool IsTranslated(IMessage? message)
    {
        if (message == null)
        {
            LogUtils.LogError("Received null message or chat!");
            return false;
        }
        // Without a current player there is no language to compare, so having translations is
        // enough.
        if (message.Translations.Count == 0 || Player.GetCurrentPlayer() is not { } player)
            return message.Translations.Count > 0;
        // Players read their own messages as they wrote them.
        if (message.Sender == player.UniqueId)
            return false;
        string language = player.GetUserLanguage();
        // Comparing the texts covers a missing translation too: the lookup then returns the
        // original, and the two are equal.
        return string.IsNullOrEmpty(language)
            || (message.Language != GetSupportedTranslation(language) && GetContentForLanguage(language, message) != message.Content);
    }

    /// <summary>
    /// Needs at least one translation, so a chat written in the player's own language without any
    /// gives false.
    /// </summary>
    public static bool HasTranslation(Chat chat) =>
        chat.Translations.Count > 0 && HasContentForLanguage(Player.GetCurrentPlayer()?.GetUserLanguage(), chat);

    public static bool CanBeTranslated(Chat? chat) => chat != null && chat.Display != ChatDisplayType.System;

    private static Translation? Find(string? language, IMessage message)
    {
        if (string.IsNullOrEmpty(language))
            return null;
        string supported = GetSupportedTranslation(language);
        return message.Translations.FirstOrDefault(one => one.Language == supported);
    }
}
