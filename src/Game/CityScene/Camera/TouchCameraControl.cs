namespace Solvane.Game.CityScene;

/// <summary>Moves a plain camera with one finger and zooms it with two, such as over a scene for developers.</summary>
public sealed class TouchCameraControl : Component
{
    /// <summary>Half the visible height at which the camera moves one unit a second for each pixel.</summary>
    private const float SlowestSize = 5;

    [Wired] private float moveSensitivityX = 1;
    [Wired] private float moveSensitivityY = 1;

    /// <summary>Lets the camera move faster the more it shows.</summary>
    [Wired] private bool updateZoomSensitivity = true;
    [Wired] private float orthoZoomSpeed = 0.05f;
    [Wired] private float minZoom = 1;
    [Wired] private float maxZoom = 20;
    [Wired] private bool invertMoveX;
    [Wired] private bool invertMoveY;

    private Camera moved = null!;

    protected override void HandleStarted() => moved = Camera.Main!;

    protected override void HandleFrame()
    {
        if (updateZoomSensitivity)
            moveSensitivityX = moveSensitivityY = moved.Size / SlowestSize;
        if (Input.Touches is [{ Phase: TouchPhase.Moved } finger])
            Move(finger.Delta);
        else if (Input.Touches is [var first, var second])
            Zoom(Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta)
                - Vector2.Distance(first.Position, second.Position));
    }

    private void Move(Vector2 pixels)
    {
        var step = new Vector3(invertMoveX ? pixels.X : -pixels.X, invertMoveY ? pixels.Y : -pixels.Y, 0);
        moved.Transform.Position += Vector3.Transform(step * new Vector3(moveSensitivityX, moveSensitivityY, 0) * Clock.Delta,
            moved.Transform.Rotation);
    }

    private void Zoom(float pixels) => moved.Size = Math.Clamp(moved.Size + (pixels * orthoZoomSpeed), minZoom, maxZoom);
}
