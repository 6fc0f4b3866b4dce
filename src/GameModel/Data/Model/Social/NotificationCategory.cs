/*
 * Sorts notifications into groups; ParseChatNotification gives Hidden, and one left unset is
 * Alliance, the zero value.
 */
namespace Solvane.GameModel.Data;

public enum NotificationCategory
{
    Alliance = 0,
    General = 1,
    Progress = 2,
    Hostile = 3,
    Passive = 4,
    Hidden = 5,
}
