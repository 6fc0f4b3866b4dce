/*
 * Shows the player messages in boxes whose look, display and possible results are given by enums.
 * The methods that show a box return nothing, so a caller cannot learn from the call itself which
 * button was pressed. An error is passed either as an Error or as ready text.
 */
namespace Solvane.GameModel.Session;

public enum NotificationBoxResult
{
    Ok = 0,
    Cancel = 1,
    Close = 2,
}

public enum NotificationBoxStyle
{
    Success = 0,
    Error = 1,
    Attention = 2,
    Info = 3,
    None = 4,
}

public enum NotificationBoxDisplayType
{
    PopupWindow = 0,
    ReplaceWindow = 1,
    Window = 2,
}

/// <summary>Boxes with a message for the player. Each result that is asked for gets a button.</summary>
public interface INotificationBoxService
{
    void ShowCritical(string title, string message, NotificationBoxStyle style);

    void Show(string title, string message);

    void Show(string title, string message, NotificationBoxStyle style);

    /// <summary>
    /// Leaving out the results passes an empty array, which asks for no button.
    /// </summary>
    void Show(
        string title,
        string message,
        NotificationBoxStyle style,
        NotificationBoxDisplayType displayType,
        params NotificationBoxResult[] results);

    void ShowError(Error error, NotificationBoxDisplayType displayType, params NotificationBoxResult[] results);

    void ShowError(string message, NotificationBoxDisplayType displayType, params NotificationBoxResult[] results);

    /// <summary>
    /// May answer null, so a caller needs a text of its own to fall back on.
    /// </summary>
    string? GetErrorMessage(Error error);

    string GetDefaultErrorTitle();
}
