namespace Solvane.Game.Settings;

/// <summary>Chooses the language of the game.</summary>
public sealed class LanguagePanel : Component
{
    [Wired] private UIRect waitingNote = null!;

    /// <summary>Each has the code of its language as its name.</summary>
    private readonly List<Toggle> languageToggles = [];

    private static string? Chosen => LanguageSwitch.Wanted
        ?? LanguageContext.Instance.GetLanguageFileContainer(LanguageFileType.Server)?.GetVersionInfo()?.languageCode;

    protected override void HandleCreated() => Object.GetAll(languageToggles, inactive: true);

    protected override void HandleEnabled() => ShowCurrent();

    /// <summary>Marks the chosen language; none is marked when it is not on offer.</summary>
    private void ShowCurrent()
    {
        waitingNote.Object.SetActive(LanguageSwitch.Wanted != null);
        foreach (Toggle one in languageToggles)
            one.SetSilently(one.Object.Name == Chosen);
    }

    private void OnLanguage(bool isOn)
    {
        if (!isOn || languageToggles.Find(toggle => toggle.IsOn)?.Object.Name is not { } code || code == Chosen)
            return;
        // All windows close when the game changes, which nobody expects who only looks around.
        NotificationBox? box = Notices.Ask("change_language", "launch_in_language", () => Change(code));
        box?.ResultEvent += (_, result) =>
        {
            if (result != NotificationBoxResult.Ok)
                ShowCurrent();
        };
    }

    private void Change(string code)
    {
        LanguageSwitch.To(code, isChanged =>
        {
            if (isChanged)
            {
                DeviceReminders.PlanAll();
                return;
            }

            ShowCurrent();
            Notices.Error("change_language_failed");
        });
        ShowCurrent();
    }
}
