namespace Solvane.ClientCore.Localization;

/// <summary>
/// Brings the running game into another language. Its texts are fetched first; then everything changes at once, open windows close,
/// and what is on the screen is written anew. When that fails, all stays as it is.
/// <code>LanguageSwitch.To("de-DE", changed => spinner.SetActive(false));</code>
/// </summary>
public static class LanguageSwitch
{
    private static AbstractLoadingProcess? step;

    /// <summary>The language that the game is changing to; null while it keeps its own.</summary>
    public static string? Wanted => step == null ? null : GameManager.Instance.ConfigFile?.Language;

    /// <summary>Begins to change. A newer wish replaces one that is still on its way, whose caller then hears nothing more.</summary>
    /// <param name="languageCode">One of the supported languages.</param>
    /// <param name="done">Hears on the main thread whether the game speaks the language now.</param>
    public static void To(string languageCode, Action<bool>? done = null)
    {
        if (GameManager.Instance is not { ConfigFile: { } device } manager
            || manager.GetGameSession()?.GetLoadingManager() is not { } loading
            || !SharedUILanguageUtils.IsSupportedLanguage(languageCode))
        {
            FrameworkLogger.Warning("Cannot change to the language: " + languageCode);
            done?.Invoke(false);
            return;
        }

        step?.GiveUp();
        // The server names the texts of the language that the device asks for.
        string? before = LanguageContext.Instance.GetLanguageFileContainer(LanguageFileType.Client)?.GetVersionInfo()?.languageCode;
        device.SetLanguage(languageCode);
        var state = new LoadingStateData(loading);
        Run(new RetrieveVersionProcess(), () => Run(new UpdateProcess(), () =>
            End(LanguageContext.Instance.ChangeLanguage(new LanguageVersionInfo(languageCode, device.GetLanguageVersionNumber())))));

        void Run(AbstractLoadingProcess next, Action then)
        {
            step = next;
            next.LoadingComplete += then;
            next.LoadingAborted += () => End(false);
            next.Execute(state);
        }

        void End(bool changed)
        {
            step = null;
            if (changed)
            {
                Player.GetCurrentPlayer()?.Language = languageCode;
                ActivityManager.Close(false);
                manager.GetNetworkHandler().TellAboutDevice(() => new PlayerReloadNewsTask().Execute());
            }
            else
            {
                device.Language = before;
            }

            if (manager.GetGameInformationProvider()!.GetDataStorePath(ConfigFile.ConfigFileName) is { } path)
                device.Save(path);
            done?.Invoke(changed);
        }
    }

    /// <summary>
    /// The game loads anew, and brings the wanted language with it. A change meanwhile would take away the texts that it waits for.
    /// </summary>
    internal static void LeaveToLoading()
    {
        step?.GiveUp();
        step = null;
    }
}
