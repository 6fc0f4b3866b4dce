namespace Solvane.Game.CityScene;

/// <content>Where the camera goes, and the edges that it keeps to.</content>
public sealed partial class CameraController
{
    private const float Arrived = 0.5f;

    /// <summary>How much of its way the camera goes in a frame: if it was there at once, the player would end it with each pull.</summary>
    private const float MostOfWay = 0.9f;

    /// <summary>The part of the view that the HUD leaves free.</summary>
    private static readonly Vector2 freeLow = new(0.2f, 0.3f);
    private static readonly Vector2 freeHigh = new(0.87f, 0.79f);

    /// <summary>The ground that may be seen: x and z of its lower left corner, and its size.</summary>
    [Wired] private Rect cityBounds;

    /// <summary>Ground that is smaller than the view lies in its middle, not in its lower left corner.</summary>
    [Wired] private bool centresGround;

    [Wired] private float movementSmoothing = 3;

    private Vector3 targetCameraPosition;
    private SceneObject? followSelectionObject;
    private bool moving;
    private Routine? moveRoutine;
    private Routine? followRoutine;

    public static Vector3 GetMoveVector(float deltaX, float deltaZ, Vector3 originalVector) =>
        originalVector + new Vector3(deltaX, 0, deltaZ);

    public void MoveToDefaultPosition() => SetCameraPosition(DefaultCityView, clearFollowSelection: true);

    public override void SetCameraPosition(Vector3 targetPosition) => SetCameraPosition(targetPosition, clearFollowSelection: false);

    /// <param name="targetPosition">Where to glide.</param>
    /// <param name="clearFollowSelection">Lets go of the object that the camera follows; else it goes on following and stays.</param>
    public void SetCameraPosition(Vector3 targetPosition, bool clearFollowSelection)
    {
        if (HasFollowSelection())
        {
            if (!clearFollowSelection)
                return;
            ClearFollowSelection();
        }

        targetCameraPosition = ClampToViewport(targetPosition.X, targetPosition.Z);
        if (!moving)
        {
            StopZoom();
            StopRoutine(moveRoutine);
            moveRoutine = StartRoutine(Move());
        }

        SetAudioListenerZoom();
    }

    /// <summary>Glides just as far as is needed for something to be clear of the edges and the HUD.</summary>
    /// <param name="foot">Where it stands.</param>
    /// <param name="top">Where it ends, or what floats over it begins.</param>
    public void BringIntoView(Vector3 foot, Vector3 top)
    {
        (Vector2 low, Vector2 high) = (viewCamera.WorldToViewport(foot), viewCamera.WorldToViewport(top));
        Vector2 shift = Vector2.Max(freeLow - low, Vector2.Zero) + Vector2.Min(freeHigh - high, Vector2.Zero);
        if (shift != Vector2.Zero)
            SetCameraPosition(Transform.Position + viewCamera.ViewportToWorld(Vector2.Zero, 1) - viewCamera.ViewportToWorld(shift, 1));
    }

    public override void SnapCameraPosition(Vector3 targetPosition)
    {
        if (HasFollowSelection())
            ClearFollowSelection();
        StopZoom();
        Transform.Position = targetCameraPosition = ClampToViewport(targetPosition.X, targetPosition.Z);
        SetAudioListenerZoom();
    }

    /// <summary>Other ground may be seen from now on.</summary>
    public void SetBounds(Rect ground) => cityBounds = ground;

    public void StopMovement()
    {
        SetDragging(false);
        StopRoutine(moveRoutine);
        if (!moving)
            return;
        moving = false;
        // The HUD makes room while the map glides, and would wait for its end for ever.
        CameraStopped?.Invoke();
    }

    public bool HasFollowSelection() => !followSelectionObject.IsGone();

    public override void ClearFollowSelection() => SetFollowSelection(null);

    /// <summary>Keeps an object in the middle; null for none.</summary>
    public void SetFollowSelection(SceneObject? target)
    {
        bool wasFollowing = HasFollowSelection();
        followSelectionObject = target;
        StopRoutine(followRoutine);
        if (HasFollowSelection())
            followRoutine = StartRoutine(Follow());
        // The last step may have been a leap, after which nobody has looked yet at what stands there.
        else if (wasFollowing)
            CameraStopped?.Invoke();
    }

    /// <summary>Brings the camera back within the edges.</summary>
    public void ClampToViewport()
    {
        Vector3 place = Transform.Position;
        Transform.Position = targetCameraPosition = ClampToViewport(place.X, place.Z);
    }

    /// <summary>The place next to a wished one from which nothing outside the edges is seen.</summary>
    public Vector3 ClampToViewport(float x, float z)
    {
        if (IsWorldShown)
            return ClampToWorld(x, z);
        Vector3 camera = Transform.Position;
        var shift = new Vector3(x - camera.X, 0, z - camera.Z);
        Vector3 low = viewCamera.ViewportToWorld(Vector2.Zero, 1) + shift;
        Vector3 high = viewCamera.ViewportToWorld(Vector2.One, 1) + shift;
        return new Vector3(
            Clamp(x, low.X, high.X, cityBounds.X, cityBounds.X + cityBounds.Width),
            camera.Y,
            Clamp(z, low.Z, high.Z, cityBounds.Y, cityBounds.Y + cityBounds.Height));
    }

    // The low edge wins where the view is wider than the ground, unless that is to be centred.
    private float Clamp(float wish, float low, float high, float lowest, float highest) =>
        centresGround && high - low >= highest - lowest ? wish + ((lowest + highest - low - high) / 2)
        : low <= lowest ? wish + lowest - low
        : high >= highest ? wish + highest - high
        : wish;

    /// <summary>More or less is seen than before. A glide goes on.</summary>
    private void KeepWithinEdges()
    {
        Vector3 way = targetCameraPosition;
        ClampToViewport();
        if (moving)
            targetCameraPosition = ClampToViewport(way.X, way.Z);
    }

    private IEnumerator<Wait> Move()
    {
        if (HasFollowSelection())
            yield break;
        while (DistanceLeft() is var left && left.LengthSquared() > Arrived)
        {
            moving = true;
            Transform.Position += left * Math.Clamp(movementSmoothing * Clock.Delta, 0, MostOfWay);
            CameraMoved?.Invoke(false);
            yield return Wait.Frame;
        }

        Transform.Position += DistanceLeft();
        moving = false;
        CameraStopped?.Invoke();
    }

    private IEnumerator<Wait> Follow()
    {
        StopMovement();
        while (HasFollowSelection())
        {
            Vector3 place = followSelectionObject!.Transform.Position;
            Transform.Position = targetCameraPosition = ClampToViewport(place.X, place.Z);
            CameraMoved?.Invoke(true);
            yield return Wait.Frame;
        }
    }

    private Vector3 DistanceLeft() => (targetCameraPosition - Transform.Position) with { Y = 0 };
}
