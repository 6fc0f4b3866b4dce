namespace Solvane.Widgets;

/// <summary>Message boxes by their language keys.</summary>
/// <example><code>
/// Notices.Error("alliance_full_error");
/// Notices.Ask("confirm_text", "premium_purchase_warning", () => this.Try(task), price);
/// </code></example>
[LanguageKeys]
public static class Notices
{
    private const string ErrorTitle = "error_text";

    /// <summary>Tells something over the open window; the arguments fill the message.</summary>
    public static NotificationBox? Tell(string titleKey, string messageKey, params object?[] arguments) =>
        Show(NotificationBoxStyle.Info, titleKey, messageKey, arguments);

    public static NotificationBox? Error(string messageKey, params object?[] arguments) =>
        Show(NotificationBoxStyle.Error, ErrorTitle, messageKey, arguments);

    /// <summary>What the server has answered.</summary>
    public static NotificationBox? Error(Error error) =>
        NotificationBox.Show(Text(ErrorTitle), ErrorDescriptions.Instance.Explain(error), NotificationBoxStyle.Error);

    public static NotificationBox? Show(NotificationBoxStyle style, string titleKey, string messageKey, params object?[] arguments) =>
        NotificationBox.Show(Text(titleKey), Text(messageKey, arguments), style);

    /// <summary>Asks for a yes, and acts on it, unless the window that asks is closed by then. The arguments fill both texts.</summary>
    public static NotificationBox? Ask(string titleKey, string messageKey, Action onOk, params object?[] arguments) =>
        Ask(Text(titleKey, arguments), Text(messageKey, arguments),
            NotificationButtonStyle.DefaultButtonCancel, NotificationButtonStyle.DefaultButtonOk, onOk);

    /// <summary>The same with buttons and texts of its own.</summary>
    public static NotificationBox? Ask(string title, string message, NotificationButtonStyle no, NotificationButtonStyle yes, Action onYes)
    {
        NotificationBox? box = NotificationBox.Show(
            title, message, NotificationBoxStyle.Attention, NotificationBoxDisplayType.PopupWindow, no, yes);
        box?.GoesWithWindow = true;
        box.OnOk(onYes);
        return box;
    }

    /// <summary>Takes a question back as soon as there is nothing left to ask.</summary>
    public static void Until(this NotificationBox? box, Func<bool> isOver) => box?.EachSecond(nameof(Until), () =>
    {
        if (isOver())
            box.Close();
    });

    /// <summary>Acts when the player has agreed.</summary>
    public static void OnOk(this NotificationBox? box, Action act) => box?.ResultEvent += (_, result) =>
    {
        if (result == NotificationBoxResult.Ok)
            act();
    };

    private static string Text(string key, params object?[] arguments) =>
        LanguageContext.GetText(key, arguments) is { Length: > 0 } text ? text : key;
}
