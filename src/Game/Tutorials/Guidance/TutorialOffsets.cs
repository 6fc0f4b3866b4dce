namespace Solvane.Game.Tutorials;

/// <summary>How far from a plot's middle its caption stands.</summary>
public static class TutorialOffsets
{
    private static readonly Dictionary<SlotType, (Vector2 Mobile, Vector2 Standalone)> canvasOffsets = new()
    {
        [SlotType.Headquarters] = (new(-20, 140), new(-40, 140)),
        [SlotType.Wall] = (new(-170, 110), new(-225, 140)),
    };

    public static Vector2 GetStandardPlotOffset() => IsMobile ? new(0, 95) : new(0, 120);

    /// <summary>On the screen.</summary>
    public static Vector2 GetCanvasOffset(SlotType plot) =>
        canvasOffsets.TryGetValue(plot, out var own) ? IsMobile ? own.Mobile : own.Standalone : GetStandardPlotOffset();

    private static bool IsMobile => UIController.GetResolutionMode() == UIResolutionMode.Mobile;
}
