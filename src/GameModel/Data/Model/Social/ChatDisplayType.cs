/*
 * Names how a chat line is displayed; Regular is zero, the default for Chat.Display.
 */
namespace Solvane.GameModel.Data;

public enum ChatDisplayType : byte
{
    Regular = 0,
    Alert = 1,
    System = 2,
    Admin = 3,
}
