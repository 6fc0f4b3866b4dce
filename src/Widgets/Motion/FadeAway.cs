namespace Solvane.Widgets;

/// <summary>Gives way to what is behind it, and is gone then.</summary>
public sealed class FadeAway : Component
{
    /// <summary>The scene's first frame is a long one and would swallow much of the movement.</summary>
    private const float DelaySeconds = 0.25f;

    [Wired] private float seconds = 0.5f;

    protected override void HandleStarted() =>
        Object.Get<CanvasGroup>()!.AlphaTo(0, seconds).Delay(DelaySeconds).Eased(Ease.InOutQuad).OnComplete(End);

    private void End()
    {
        SceneObject.Destroy(Object);
        // What covers a whole scene is large.
        DelayedCleanup.TryCleanup(condition: null);
    }
}
