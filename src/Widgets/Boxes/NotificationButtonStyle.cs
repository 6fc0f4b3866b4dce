namespace Solvane.Widgets;

public enum NotificationBoxButtonColor
{
    Green = 0,
    Orange = 1,
    Blue = 2,
}

/// <summary>A button of a message box: its look, its language key and what it answers.</summary>
public sealed class NotificationButtonStyle
{
    public static readonly NotificationButtonStyle DefaultButtonOk = new(NotificationBoxButton.DefaultOkTag);
    public static readonly NotificationButtonStyle DefaultButtonCancel =
        new(NotificationBoxButton.DefaultCancelTag, NotificationBoxButtonColor.Blue, NotificationBoxResult.Cancel);

    public static readonly NotificationButtonStyle DefaultButtonYes = new(NotificationBoxButton.DefaultYesTag);
    public static readonly NotificationButtonStyle DefaultButtonNo =
        new(NotificationBoxButton.DefaultNoTag, NotificationBoxButtonColor.Blue, NotificationBoxResult.Cancel);

    /// <exception cref="NotSupportedException">The key is a text.</exception>
    public NotificationButtonStyle(
        string textTag,
        NotificationBoxButtonColor color = NotificationBoxButtonColor.Orange,
        NotificationBoxResult result = NotificationBoxResult.Ok)
    {
        if (!LanguageUtils.ValidateLanguageEntry(textTag, validatePrefix: false))
            throw new NotSupportedException("Text must be a translation entry");
        (TextTag, Color, Result) = (textTag, color, result);
    }

    public string TextTag { get; }

    public NotificationBoxButtonColor Color { get; }

    public NotificationBoxResult Result { get; }
}
