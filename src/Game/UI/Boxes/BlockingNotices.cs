namespace Solvane.Game.UI;

/// <summary>Shows why the game cannot go on in a message box.</summary>
public sealed class BlockingNotices : IBlockingNotices
{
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

    public bool OpenSupport(Action closed) => false;
}
