namespace Solvane.GameModel.Notifications;

/// <summary>The families of inbox entries; each has its own classes and processor.</summary>
public enum NotificationType
{
    Social = 0,
    Progress = 1,
    March = 2,
    Misc = 3,
    Alliance = 4,
}
