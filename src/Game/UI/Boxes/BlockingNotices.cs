namespace Solvane.Game.UI;

/// <summary>Shows why the game cannot go on in a message box.</summary>
public sealed class BlockingNotices : IBlockingNotices
{
    public bool HasSupport => DeploymentSettings.Current.SupportPage != null;

    public ILiving? Show(BlockingNotice notice, Action<NotificationBoxResult> answered)
    {
        var button = new NotificationButtonStyle(notice.ButtonKey);
        NotificationBox? box = notice.CountdownSeconds > 0
            ? NotificationBox.ShowCountdown(
                notice.Title, $"{notice.Message}\n{notice.CountdownFormat}", null, notice.CountdownSeconds, notice.Style, NotificationBoxDisplayType.Window, button)
            : NotificationBox.Show(notice.Title, notice.Message, notice.Style, button);
        box?.ResultEvent += (_, result) => answered(result);
        return box;
    }

    /// <summary>Support answers on a page of its own, where the deployment has one. The game goes on meanwhile.</summary>
    public bool OpenSupport(Action closed)
    {
        if (DeploymentSettings.Current.SupportPage is not { } page)
            return false;
        Application.OpenAddress(page);
        closed();
        return true;
    }
}
