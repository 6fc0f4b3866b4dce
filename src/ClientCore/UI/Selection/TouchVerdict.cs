namespace Solvane.ClientCore.UI;

/// <summary>
/// Decides for all selectors of a camera what a press on the scene may do. Each would decide otherwise by itself once the first of them
/// has closed the open window.
/// </summary>
public sealed class TouchVerdict : Component
{
    private const float DoubleClick = 0.3f;

    private long decidedFrame = -1;
    private bool maySelect;
    private double lastTime = double.MinValue;
    private Vector2 lastPlace;

    /// <summary>
    /// True when the press may become a selection. Beside an open window it only closes that window, unless the player chooses there.
    /// </summary>
    /// <param name="touchId">The finger that has just come down.</param>
    /// <param name="isLocked">A tutorial leads the player, so the window stays.</param>
    public bool MaySelect(int touchId, bool isLocked)
    {
        if (decidedFrame == Clock.Frame)
            return maySelect;
        decidedFrame = Clock.Frame;
        maySelect = !IsRepeated() && !Picking.IsOverUI(touchId) && !Picking.WasOverUI(touchId);
        if (!maySelect || !ActivityManager.HasActivity() || ActivityManager.GetCurrentPanel() is Panel { ClosesFromOutside: false })
            return maySelect;
        if (!isLocked)
            ActivityManager.Close(false);
        return maySelect = false;
    }

    /// <summary>
    /// The second half of a double click has the same wish as the first, whatever lies there by now: a bubble may have gone, or the view
    /// have moved on. Whoever goes on clicking means it: the third counts again.
    /// </summary>
    private bool IsRepeated()
    {
        (double time, Vector2 place) = (Clock.Time, CoreSelectionController.GetInputPosition());
        bool isRepeated = time - lastTime < DoubleClick && Vector2.Distance(place, lastPlace) < Input.DragThreshold;
        (lastTime, lastPlace) = (isRepeated ? double.MinValue : time, place);
        return isRepeated;
    }
}
