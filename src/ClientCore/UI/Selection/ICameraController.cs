namespace Solvane.ClientCore.UI;

/// <summary>Moves the camera of a view.</summary>
public interface ICameraController
{
    Camera GetCamera();
}

/// <summary>A camera that the player can drag and that can be sent to a place.</summary>
public interface IAdvancedCameraController : ICameraController
{
    /// <summary>A drag has begun (true) or ended (false).</summary>
    event Action<bool>? OnDragChanged;

    Vector3 GetCameraOffset();

    /// <summary>Glides there.</summary>
    void SetCameraPosition(Vector3 targetPosition);

    /// <summary>Is there at once.</summary>
    void SnapCameraPosition(Vector3 targetPosition);

    void ClearFollowSelection();
}
