namespace Solvane.Widgets;

/// <summary>On a dense screen a finger or mouse has to move more pixels before a tap becomes a drag.</summary>
public sealed class DragThresholdAdjuster : Component
{
    [Wired] private int defaultDragThreshold = 15;
    [Wired] private int referenceDragDpi = 210;

    protected override void HandleStarted()
    {
        if (Application.Dpi > 0)
            Input.DragThreshold = Math.Max(defaultDragThreshold, (int)(Application.Dpi / referenceDragDpi * defaultDragThreshold));
    }
}
