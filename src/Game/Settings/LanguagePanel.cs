namespace Solvane.Game.Settings;

/// <summary>Chooses the language of the game.</summary>
public sealed class LanguagePanel : Component
{
    /// <summary>In the order of the toggles.</summary>
    private static readonly string[] codes = ["en-US", "de-DE", "es-ES", "ru-RU", "fr-FR"];

    [Wired] private UIRect waitingNote = null!;

    private readonly List<Toggle> languageToggles = [];

    private static string? Spoken => LanguageContext.Instance.GetLanguageFileContainer(LanguageFileType.Server)?.GetVersionInfo()?.languageCode;

    protected override void HandleCreated() => Object.GetAll(languageToggles, inactive: true);

    protected override void HandleEnabled() => ShowCurrent();

    /// <summary>One that is not on offer leaves all off.</summary>
    private void ShowCurrent()
    {
        waitingNote.Object.SetActive(false);
        for (int i = 0; i < codes.Length; i++)
            languageToggles[i].SetSilently(codes[i] == Spoken);
    }

    private void OnLanguage(bool isOn)
    {
        if (!isOn || languageToggles.FindIndex(one => one.IsOn) is not (var index and >= 0) || codes[index] == Spoken)
            return;
        // All windows close when the game changes, which nobody expects who only looks around.
        NotificationBox? box = Notices.Ask("change_language", "launch_in_language", () => Change(codes[index]));
        box?.ResultEvent += (_, result) =>
        {
            if (result != NotificationBoxResult.Ok)
                ShowCurrent();
        };
    }

    private void Change(string code)
    {
        waitingNote.Object.SetActive(true);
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
    }
}
