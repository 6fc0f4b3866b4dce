namespace Solvane.Widgets;

/// <summary>Makes boxes and puts them onto the screen. Each of these answers null when there was no place to show it.</summary>
public sealed partial class NotificationBox
{
    public static NotificationBox? Show(string title, string message, NotificationBoxStyle style = NotificationBoxStyle.Info) =>
        Show(title, message, style, NotificationBoxDisplayType.PopupWindow, NotificationButtonStyle.DefaultButtonOk);

    public static NotificationBox? Show(
        string title, string message, NotificationBoxStyle style, params NotificationButtonStyle[] buttons) =>
        Show(title, message, style, NotificationBoxDisplayType.Window, buttons);

    public static NotificationBox? Show(
        string title, string message, NotificationBoxStyle style, NotificationBoxDisplayType displayType, params NotificationButtonStyle[] buttons) =>
        Make(title, message, style, buttons)?.Appear(displayType, SceneCanvasGroupLayer.Window);

    /// <summary>For long messages.</summary>
    public static NotificationBox? ShowScrollable(
        string title, string message, NotificationBoxStyle style, NotificationBoxDisplayType displayType, params NotificationButtonStyle[] buttons) =>
        Make(title, message, style, buttons, scrollable: true)?.Appear(displayType, SceneCanvasGroupLayer.Window);

    /// <summary>Over everything else.</summary>
    public static NotificationBox? ShowCritical(string title, string message) =>
        ShowCritical(title, message, NotificationBoxStyle.Info,
            NotificationBoxDisplayType.PopupWindow, NotificationButtonStyle.DefaultButtonOk);

    /// <inheritdoc cref="ShowCritical(string, string)"/>
    public static NotificationBox? ShowCritical(
        string title, string message, NotificationBoxStyle style, NotificationBoxDisplayType displayType, params NotificationButtonStyle[] buttons) =>
        Make(title, message, style, buttons)?.Appear(displayType, SceneCanvasGroupLayer.Critical);

    /// <param name="title">Above the message.</param>
    /// <param name="messageFormat">With "{0}" for the time that is left.</param>
    /// <param name="messageDefault">Shown when the time is over; null keeps the message.</param>
    /// <param name="secondsRemaining">Counts down.</param>
    /// <param name="style">How serious it is.</param>
    /// <param name="displayType">How it stands among other windows.</param>
    /// <param name="buttons">From left to right.</param>
    public static NotificationBox? ShowCountdown(
        string title,
        string messageFormat,
        string? messageDefault,
        int secondsRemaining,
        NotificationBoxStyle style,
        NotificationBoxDisplayType displayType,
        params NotificationButtonStyle[] buttons)
    {
        if (Make(title, "", style, buttons) is not { } box)
            return null;
        box.SetCountdownMessage(messageFormat, messageDefault, secondsRemaining);
        box.Resize();
        return box.Appear(displayType, SceneCanvasGroupLayer.Window);
    }

    private static NotificationBox? Make(
        string title, string message, NotificationBoxStyle style, NotificationButtonStyle[] buttons, bool scrollable = false)
    {
        NotificationBoxResources? resources = NotificationBoxResources.Instance;
        if ((scrollable ? resources?.ScrollableNotificationTemplate : resources?.NotificationTemplate) is not { } template)
        {
            LogUtils.LogError("The template of message boxes does not exist.");
            return null;
        }

        if (CoreCanvasScene.Current is not { } scene)
        {
            LogUtils.LogError("Scene is not set.");
            return null;
        }

        NotificationBox box = SceneObject.Clone(template, scene.GetLayerTransform(SceneCanvasGroupLayer.Window));
        box.SetTitle(title);
        box.SetButtons(buttons, resources!);
        box.SetStyle(style, resources!);
        box.SetMessage(message);
        if (!scrollable)
            box.Resize();
        return box;
    }

    private NotificationBox Appear(NotificationBoxDisplayType displayType, SceneCanvasGroupLayer layer)
    {
        if (layer != SceneCanvasGroupLayer.Critical && Spectacle.Watched is { } battle)
        {
            battle.Afterwards(() => Appear(displayType, layer));
            return this;
        }

        EngineUtils.Reparent(Object, CoreCanvasScene.Current!.GetLayerTransform(layer).Object);
        switch (displayType)
        {
            case NotificationBoxDisplayType.ReplaceWindow:
                ActivityManager.NewActivity(this, false);
                break;
            case NotificationBoxDisplayType.Window:
                ActivityManager.Show(this, PanelType.Window, true);
                break;
            default:
                ActivityManager.Show(this, PanelType.Popup, true);
                break;
        }

        // Enter closes what only has to be read, unless the player was writing and has not seen it yet. Nor does it give up what goes on.
        if (notificationButtons is [{ Result: not NotificationBoxResult.Cancel } only] && !Input.HasLostField)
            only.button.Select();
        return this;
    }
}
