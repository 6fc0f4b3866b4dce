namespace Solvane.Widgets;

/// <summary>
/// A notice in words. There is a new one for each.
/// <code>GenericToastPanel.Answer(ToastStyle.Success, "success_text", "bookmark_added", x, y);</code>
/// </summary>
public sealed class GenericToastPanel : ToastPanel
{
    private bool isActionResponse;
    private bool isAlert;
    private (string, string?) words;

    public override bool IsActionResponse => isActionResponse;

    public override bool ComesFirst => isActionResponse || isAlert;

    /// <summary>Null when there is no HUD to show it.</summary>
    /// <param name="title">In the player's language.</param>
    /// <param name="message">In the player's language.</param>
    /// <param name="style">The colours. An alert comes before all that wait.</param>
    /// <param name="isActionResponse">It answers what the player has just done, so it comes before all that wait, too.</param>
    public static GenericToastPanel? ShowToast(
        string title, string? message, ToastStyle style = ToastStyle.Neutral, bool isActionResponse = false)
    {
        if (UIController.GetUIController() is not { } ui)
            return null;
        if (ui.mainHudPanel is not { toastTemplate: { } template, toastAreaPanel: { } area })
        {
            LogUtils.LogWarning("Unable to show toast as a component is null.");
            return null;
        }

        var toast = SceneObject.Clone(template, area.Transform).Object.Add<GenericToastPanel>();
        (toast.isActionResponse, toast.isAlert, toast.words) = (isActionResponse, style == ToastStyle.Alert, (title, message));
        toast.Show(new ToastSpec(title, message, Style: style));
        ToastAreaPanel.BeginDisplay(toast);
        return toast;
    }

    /// <summary>
    /// Shows what others have done, unless the same words are on the screen or wait for it. Whoever does something over and over would keep
    /// all other notices away.
    /// </summary>
    public static void ShowNews(string title, string? message, ToastStyle style)
    {
        if (ToastAreaPanel.GetPanel()?.Has(one => (one as GenericToastPanel)?.words == (title, message)) != true)
            ShowToast(title, message, style);
    }

    /// <summary>Shows one by its language keys; the arguments fill both texts.</summary>
    public static void Tell(ToastStyle style, string titleKey, string? messageKey, params object?[] arguments) =>
        ShowToast(LanguageContext.GetText(titleKey, arguments), GetText(messageKey, arguments), style);

    /// <summary>The same for what others do all the time: it is left out when many wait, or when it was just said.</summary>
    public static void Mention(ToastStyle style, string titleKey, string? messageKey, params object?[] arguments)
    {
        if (!ToastAreaPanel.IsCrowded)
            ShowNews(LanguageContext.GetText(titleKey, arguments), GetText(messageKey, arguments), style);
    }

    /// <summary>The same to answer what the player has just done.</summary>
    public static void Answer(ToastStyle style, string titleKey, string messageKey, params object?[] arguments) =>
        ShowToast(LanguageContext.GetText(titleKey, arguments), LanguageContext.GetText(messageKey, arguments),
            style, isActionResponse: true);

    protected override void HandleDisabled() => SceneObject.Destroy(Object);

    private static string? GetText(string? key, object?[] arguments) => key == null ? null : LanguageContext.GetText(key, arguments);
}
