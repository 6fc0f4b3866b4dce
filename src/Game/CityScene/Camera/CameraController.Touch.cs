/*
 * Turns touches into camera moves and zoom. One finger takes hold of a point on the ground,
 * becomes a drag past a threshold and then pulls that point along; two fingers zoom.
 * HandleMouseMovement sends the left mouse button through the same HandleFinger, so both share the
 * state of the hold.
 */
namespace Solvane.Game.CityScene;

/// <content>Drags and pinches.</content>
public sealed partial class CameraController
{
    // World units; a finger that rests trembles.
    private const float SmallestStep = 1;

    /// <summary>
    /// A squared distance, to match DistanceSquared.
    /// </summary>
    private const float SamePlace = 1e-10f;

    /// <summary>
    /// Applies to the first step of a drag only; later steps use 1.
    /// </summary>
    [Wired] private float touchMovementSpeed = 2;
    [Wired] private float touchZoomSpeed = 2;

    /// <summary>Thousandths of the screen that a finger must move before it drags.</summary>
    [Wired] private float movementThreshold = 15;

    private Vector2 dragOriginInput;
    /// <summary>
    /// Null while nothing is held.
    /// </summary>
    private Vector3? dragOriginWorldSpace;
    private Vector3 lastMousePosition;
    private int touchMovementId;
    /// <summary>
    /// Whether the press began over the UI. Such a press never starts a drag, even after it leaves
    /// the UI.
    /// </summary>
    private bool mouseDownUI;
    private bool dragging;

    public void SetDragging(bool isDragging)
    {
        if (dragging == isDragging)
            return;
        dragging = isDragging;
        OnDragChanged?.Invoke(isDragging);
    }

    public void HandleTouchMovement()
    {
        ReadOnlySpan<Touch> touches = Input.Touches;
        if (touches.Length == 1)
        {
            HandleFinger(touches[0], touchMovementSpeed);
            return;
        }

        // With three or more fingers the hold and the drag stay as they are.
        if (touches.Length > 2)
            return;
        // Letting go here makes the finger that remains after a pinch take a new hold, so the view
        // does not jump.
        dragOriginWorldSpace = null;
        SetDragging(false);
        if (touches.Length == 2)
            HandlePinchZoom(touches[0], touches[1]);
    }

    private void HandleFinger(Touch touch, float firstStep)
    {
        if (touch.Phase == TouchPhase.Began)
            mouseDownUI = Picking.IsOverUI(touch.Id);
        Vector3 place = viewCamera.ScreenToWorld(touch.Position);
        if (dragOriginWorldSpace is not { } origin || touch.Id != touchMovementId)
        {
            if (Picking.IsOverUI(touch.Id))
                return;
            (touchMovementId, dragOriginInput, dragOriginWorldSpace) = (touch.Id, touch.Position, place);
            SetDragging(false);
            return;
        }

        if (dragging)
        {
            if (Vector3.DistanceSquared(place, lastMousePosition) >= SamePlace && Vector3.Distance(place, origin) > SmallestStep)
                Drag(origin, place, 1);
        }
        else if (!mouseDownUI && IsDrag(touch.Position))
        {
            SetDragging(true);
            Drag(origin, place, firstStep);
        }
    }

    /// <summary>
    /// Measured in shares of each screen side. With a threshold of 15 on a 2000 by 1000 screen, 20
    /// pixels across give 0.01 and are no drag, but 20 pixels up give 0.02 and are.
    /// </summary>
    private bool IsDrag(Vector2 pointer) =>
        ((pointer - dragOriginInput) / Application.ScreenSize).Length() > movementThreshold * 0.001f;

    /// <summary>Moves so that the point that was taken hold of comes back under the finger.</summary>
    private void Drag(Vector3 origin, Vector3 place, float speed)
    {
        Vector3 camera = Transform.Position;
        // Without letting go of a followed object, SetCameraPosition would return without moving.
        SetCameraPosition(GetMoveVector((origin.X - place.X) * speed, (origin.Z - place.Z) * speed, camera), clearFollowSelection: true);
        lastMousePosition = place;
    }

    private void HandlePinchZoom(Touch first, Touch second)
    {
        if (IsCoveredByWindow())
            return;
        float before = Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta);
        float change = before - Vector2.Distance(first.Position, second.Position);
        // Fingers that close from 300 to 200 apart give 100, which at speed 2 adds 200 to the
        // size. A running zoom is extended from its target, so no step is lost.
        ChangeZoom((zooming ? targetZoom : viewCamera.Size) + (change * touchZoomSpeed));
    }
}
