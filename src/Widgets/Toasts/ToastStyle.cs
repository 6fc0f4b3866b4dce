/*
 * The looks a ToastSpec can ask for; Neutral is its default.
 */
namespace Solvane.Widgets;

public enum ToastStyle
{
    Neutral = 0,
    Success = 1,
    Alert = 2,
    Error = 3,
    Gold = 4,
}
