namespace Solvane.Game.CityScene;

/// <content>What only a mouse or a keyboard can do: the wheel, scrolling at the edges of the screen, and steps by key.</content>
public sealed partial class CameraController
{
    private const float WheelStep = 8;

    // Seconds between two notes to those who look at what has come into view.
    private const float EdgeNoteInterval = 0.7f;

    private readonly List<UIHit> uiHits = [];

    /// <summary>How wide the edges are, as a share of the screen.</summary>
    [Wired] private float mouseEdgeScrollPadding = 0.3f;
    [Wired] private float mouseEdgeScrollNominalVelocity = 500;
    [Wired] private float mouseEdgeScrollNominalAcceleration = 15;
    [Wired] private float mouseEdgeScrollNominalDeceleration = 30;
    [Wired] private float mouseZoomSpeed = 10;
    [Wired] private float keyboardMovementMin = 2;
    [Wired] private float keyboardMovementMax = 5;

    private float scrollSpeed = 1;
    private float mouseEdgeScrollVelocity;
    private Vector2 mouseEdgeScrollLastInput;
    private double mouseEdgeScrollNextUpdateTime;
    private bool edgeScrolling;

    /// <summary>The fastest that the view scrolls at the edges.</summary>
    public float GetMouseScrollSpeed() => mouseEdgeScrollNominalVelocity * scrollSpeed;

    /// <summary>1 is the usual speed, 0 switches scrolling at the edges off.</summary>
    public void SetMouseScrollSpeed(float value) => scrollSpeed = value;

    /// <summary>Drags with the left button of a mouse that does not count as a finger, and scrolls at the edges while it is up.</summary>
    public void HandleMouseMovement()
    {
        if (Input.Held("Fire1"))
        {
            HandleFinger(new Touch(-1, Input.Down("Fire1") ? TouchPhase.Began : TouchPhase.Moved, Input.Pointer, default), firstStep: 1);
            return;
        }

        dragOriginWorldSpace = null;
        SetDragging(false);
        HandleMouseEdgeScroll();
    }

    /// <summary>Scrolls while the right button is held near an edge of the screen, faster and faster.</summary>
    public void HandleMouseEdgeScroll()
    {
        float top = GetMouseScrollSpeed();
        if (top <= 0)
            return;
        if (Input.Held("Fire2") && !IsCoveredByWindow() && IsAtEdge(Input.Pointer / Application.ScreenSize))
        {
            mouseEdgeScrollLastInput = Input.Pointer;
            edgeScrolling = true;
            ChangeVelocity(mouseEdgeScrollNominalAcceleration);
        }
        else
        {
            ChangeVelocity(-mouseEdgeScrollNominalDeceleration);
        }

        if (mouseEdgeScrollVelocity > 0)
        {
            Vector2 towards = Vector2.Clamp(
                (mouseEdgeScrollLastInput / Application.ScreenSize * 2) - Vector2.One, -Vector2.One, Vector2.One);
            Vector2 step = towards * mouseEdgeScrollVelocity * Clock.Delta;
            SnapCameraPosition(GetMoveVector(step.X, step.Y, Transform.Position));
            // The ground that comes into view is laid at once.
            CameraMoved?.Invoke(true);
            if (Clock.Time < mouseEdgeScrollNextUpdateTime)
                return;
            mouseEdgeScrollNextUpdateTime = Clock.Time + EdgeNoteInterval;
            OnDragChanged?.Invoke(false);
        }
        else if (edgeScrolling)
        {
            edgeScrolling = false;
            OnDragChanged?.Invoke(false);
        }

        void ChangeVelocity(float by) => mouseEdgeScrollVelocity = Math.Clamp(mouseEdgeScrollVelocity + (by * scrollSpeed), 0, top);
    }

    public void HandleMouseZoom()
    {
        float wheel = Input.Axis("Mouse ScrollWheel");
        if (wheel == 0 || IsCoveredByWindow() || IsOverList())
            return;
        AdjustZoom(-wheel * mouseZoomSpeed);
    }

    /// <summary>Changes the zoom by notches; the more is seen, the larger they are.</summary>
    public void AdjustZoom(float value) =>
        ChangeZoom((zooming ? targetZoom : viewCamera.Size) + ((WheelStep + (WheelStep * Math.Clamp(GetZoomLevel(), 0, 1))) * value));

    /// <summary>Moves on by a step for a key that is held.</summary>
    public void ApplyKeyboardMovement(Vector3 movementVector)
    {
        float step = float.Lerp(keyboardMovementMin, keyboardMovementMax, Math.Clamp(GetZoomLevel(), 0, 1));
        SetCameraPosition(targetCameraPosition + (movementVector * step), clearFollowSelection: true);
    }

    private bool IsAtEdge(Vector2 share) =>
        Math.Min(share.X, share.Y) < mouseEdgeScrollPadding || Math.Max(share.X, share.Y) > 1 - mouseEdgeScrollPadding;

    /// <summary>Over a list the wheel scrolls the list.</summary>
    private bool IsOverList()
    {
        uiHits.Clear();
        Picking.UIHits(Input.Pointer, uiHits);
        return uiHits.Exists(hit => hit.Graphic.Object.GetInParents<ScrollView>() != null);
    }
}
