namespace Solvane.Game.Support;

/// <summary>Shows why the game cannot go on in a message box.</summary>
public sealed class BlockingNotices : IBlockingNotices
{
    public bool HasSupport => Windows != null || DeploymentSettings.Current.SupportPage != null;

    private static SceneWindows? Windows => UIController.GetUIController()?.Windows ?? LoadingScene.Get()?.Windows;

    public ILiving? Show(BlockingNotice notice, Action<NotificationBoxResult> answered)
    {
        List<NotificationButtonStyle> buttons = [new(notice.ButtonKey)];
        if (notice.CancelKey is { } cancel)
            buttons.Insert(0, new NotificationButtonStyle(cancel, NotificationBoxButtonColor.Blue, NotificationBoxResult.Cancel));
        NotificationBox? box = notice.CountdownSeconds > 0
            ? NotificationBox.ShowCountdown(
                notice.Title, $"{notice.Message}\n{notice.CountdownFormat}", null,
                notice.CountdownSeconds, notice.Style, NotificationBoxDisplayType.Window, [.. buttons])
            : NotificationBox.Show(notice.Title, notice.Message, notice.Style, [.. buttons]);
        box?.ResultEvent += (_, result) => answered(result);
        return box;
    }

    public void Answer(ILiving box) => ((NotificationBox)box).OnClick(NotificationBoxResult.Ok);

    /// <summary>
    /// Players write to support in a window, or else on a page of the deployment. The game goes on when the window has
    /// closed, and beside the page at once.
    /// </summary>
    public bool OpenSupport(Action closed)
    {
        if (Windows?.Get<SupportPanel>() is { } window)
        {
            window.Init();
            ActivityManager.NewActivity(window, true).ActivityEnded += closed;
            return true;
        }

        if (DeploymentSettings.Current.SupportPage is not { } page)
            return false;
        Application.OpenAddress(page);
        closed();
        return true;
    }
}
