namespace Solvane.ClientCore.Localization;

/// <summary>The fixed texts of window templates, which are written there in the default language.</summary>
internal static class WindowText
{
    /// <summary>The file that the texts come from now; another one means that they may have changed.</summary>
    public static LanguageFile? Source => LanguageContext.Instance.GetLanguageFileContainer(LanguageFileType.Client)!.GetLanguageFile();

    /// <summary>
    /// The text in the loaded language, or the template's own. Only another language owes a text: the default one
    /// need not repeat the templates.
    /// </summary>
    public static string Of(string key, string written)
    {
        var entry = LanguageContext.ConvertLanguageKey(key, LanguageUtils.GuiLanguagePrefix);
        if (entry == null || Source is not { } texts)
            return written;
        if (texts.Entries.TryGetValue(entry, out var text))
            return text;
        if (LanguageContext.Instance.HasClientLanguageLoaded() && texts.LanguageCode != LanguageContext.Instance.GetDefaultLanguageCode())
            FrameworkLogger.Warning($"Unable to find script language entry for [{key}]: ");
        return written;
    }
}
