namespace Solvane.ClientCore.UI;

/// <summary>The camera of a map, which tells where it goes.</summary>
public abstract class AdvancedCameraController : Component, IAdvancedCameraController
{
    public abstract event Action<bool>? OnDragChanged;

    /// <summary>The camera moved a step; true when it follows an object, or scrolls at an edge of the screen.</summary>
    public abstract event Action<bool>? CameraMoved;

    public abstract event Action? CameraZoomed;

    /// <summary>The camera has arrived.</summary>
    public abstract event Action? CameraStopped;

    public abstract event Action? ZoomCompleted;

    public abstract Camera GetCamera();

    public abstract Vector3 GetCameraOffset();

    public abstract void SetCameraPosition(Vector3 targetPosition);

    public abstract void SnapCameraPosition(Vector3 targetPosition);

    public abstract void ClearFollowSelection();
}
