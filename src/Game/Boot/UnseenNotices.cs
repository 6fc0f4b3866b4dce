namespace Solvane.Game.Boot;

/// <summary>Logs what nobody can be shown. The game then waits, since only the player can say that it may go on.</summary>
public sealed class UnseenNotices : IBlockingNotices, ILiving
{
    public bool IsDestroyed => false;

    public ILiving Show(BlockingNotice notice, Action<NotificationBoxResult> answered)
    {
        FrameworkLogger.Warning($"{notice.Title}: {notice.Message}");
        return this;
    }

    public bool OpenSupport(Action closed) => false;
}
