namespace Solvane.Widgets;

/// <summary>Lets tasks and rules tell the player something in a message box.</summary>
public sealed class NotificationBoxService : INotificationBoxService
{
    public void ShowCritical(string title, string message, NotificationBoxStyle style) => Show(title, message, style);

    public void Show(string title, string message) => NotificationBox.Show(title, message);

    public void Show(string title, string message, NotificationBoxStyle style) => NotificationBox.Show(title, message, style);

    public void Show(
        string title,
        string message,
        NotificationBoxStyle style,
        NotificationBoxDisplayType displayType,
        params NotificationBoxResult[] results) =>
        NotificationBox.Show(title, message, style, displayType, Array.ConvertAll(results, ButtonFor));

    public void ShowError(Error error, NotificationBoxDisplayType displayType, params NotificationBoxResult[] results)
    {
        string? message = GetErrorMessage(error);
        if (message == null)
            LogUtils.LogWarning("Error description is null for " + error);
        ShowError(message ?? "", displayType, results);
    }

    public void ShowError(string message, NotificationBoxDisplayType displayType, params NotificationBoxResult[] results) =>
        Show(GetDefaultErrorTitle(), message, NotificationBoxStyle.Error, displayType, results);

    public string? GetErrorMessage(Error error) => ErrorDescriptions.Instance.Get(error);

    public string GetDefaultErrorTitle() => LanguageContext.GetText("error_text");

    private static NotificationButtonStyle ButtonFor(NotificationBoxResult result) =>
        result == NotificationBoxResult.Ok ? NotificationButtonStyle.DefaultButtonOk : NotificationButtonStyle.DefaultButtonCancel;
}
