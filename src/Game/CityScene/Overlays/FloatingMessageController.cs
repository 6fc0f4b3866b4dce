/*
 * FloatingMessagePanelController clones this and calls Show, which starts drift and fade together
 * and has the object destroyed as both end.
 */
namespace Solvane.Game.CityScene;

/// <summary>A line that drifts, fades and goes.</summary>
public sealed class FloatingMessageController : Component
{
    [Wired] private Label text = null!;
    [Wired] private CanvasGroup canvasGroup = null!;

    /// <summary>Units a second.</summary>
    [Wired] private Vector3 direction;
    [Wired] private float fadeStartTime;
    [Wired] private float destroyTime;

    public void Show(string message, Colour colour)
    {
        (text.Text, text.Colour) = (message, colour);
        Transform.LocalMoveTo(Transform.LocalPosition + (direction * destroyTime), destroyTime).Eased(Ease.Linear);
        // Waits, then fills the remaining time: with a start of 1 and an end of 3, it fades for 2
        // seconds.
        canvasGroup.AlphaTo(0, destroyTime - fadeStartTime).Eased(Ease.Linear).Delay(fadeStartTime);
        SceneObject.Destroy(Object, destroyTime);
    }
}
