/*
 * Describes interface events by type, with a subclass for the sounds of window buttons.
 */
namespace Solvane.GameModel.Events;

public enum UIEventType : byte
{
    HUDNotificationUpdate = 0,
    HUDResized = 1,
    ButtonClick = 2,
    WindowButtonSound = 3,
    ScrollViewLayoutUpdate = 4,
}

public enum WindowButtonSound
{
    WindowBackButtonClick = 0,
    WindowCloseButtonClick = 1,
    WindowOpen = 2,
    WindowBack = 3,
    WindowClose = 4,
    WindowPopup = 5,
}

public class UIEventArgs(UIEventType eventType) : EventArgs
{
    public readonly UIEventType eventType = eventType;
}

/// <summary>
/// Fixes the type to WindowButtonSound; which of the sounds is meant stands in buttonSound, an enum
/// of its own.
/// </summary>
public sealed class WindowButtonClickEventArgs(WindowButtonSound buttonSound) : UIEventArgs(UIEventType.WindowButtonSound)
{
    public readonly WindowButtonSound buttonSound = buttonSound;
}
