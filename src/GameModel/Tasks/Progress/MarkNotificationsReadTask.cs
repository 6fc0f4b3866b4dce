namespace Solvane.GameModel.Tasks;

/// <summary>The player has seen one tab of the inbox.</summary>
public sealed class MarkNotificationsReadTask(NotificationCategory notificationCategory) : BaseTask
{
    /// <summary>What comes while its window is open is marked at once, also where nobody looks at the window.</summary>
    protected override bool IsUnattended => true;

    public override bool Validate() => true;

    protected override bool OnExecute()
    {
        CorePlayerEvents.FireNotificationEvent(NotificationEventArgs.CreateNotificationCategoryRead(notificationCategory));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.MarkNotificationsRead).Add(WireWords.NotificationCategory, (long)notificationCategory).Build();
}
