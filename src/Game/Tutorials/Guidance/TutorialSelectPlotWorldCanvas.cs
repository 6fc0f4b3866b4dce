namespace Solvane.Game.Tutorials;

/// <summary>A caption that floats over a plot while the camera moves.</summary>
public sealed class TutorialSelectPlotWorldCanvas : Component
{
    [Wired] public Label WorldText = null!;

    private Transform? worldObjectTransform;
    private Vector2 canvasOffset;
    private Vector3 worldOffset;

    public void SetTrackedObject(SceneObject tracked, Vector2 onScreen, Vector3 inCity)
    {
        (worldObjectTransform, canvasOffset, worldOffset) = (tracked.Transform, onScreen, inCity);
        Follow();
    }

    public void SetText(string text) => WorldText.Text = text;

    protected override void HandleLateFrame() => Follow();

    private void Follow()
    {
        if (worldObjectTransform is { Object.IsDestroyed: false } followed)
            UIRect!.AnchoredPosition = TutorialOverlay.Project(followed.Position + worldOffset) + canvasOffset;
    }
}
