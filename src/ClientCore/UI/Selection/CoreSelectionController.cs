namespace Solvane.ClientCore.UI;

/// <summary>Turns taps on a view into selections. It stands beside the view's camera.</summary>
public abstract class CoreSelectionController : Component
{
    protected Camera selectionCamera = null!;
    protected IAdvancedCameraController? cameraController;

    /// <summary>The press may still become a selection.</summary>
    protected bool validSelection;

    public Camera GetSelectionCamera() => selectionCamera;

    public IAdvancedCameraController? GetCameraController() => cameraController;

    public abstract ICurrentSelection? GetCurrentSelection();

    public T? GetCurrentSelection<T>()
        where T : class, ICurrentSelection => GetCurrentSelection() as T;

    public static bool IsTouchOverUI(int touchId) => Picking.IsOverUI(touchId);

    public static Vector2 GetInputPosition() => Input.Touches is [var first, ..] ? first.Position : Input.Pointer;

    protected abstract void HandleSelection();

    /// <summary>The press has begun on the scene.</summary>
    protected virtual void OnFireButtonDown()
    {
    }

    /// <summary>The press has ended where a tap may end.</summary>
    protected abstract void OnFireButtonUp();

    /// <summary>A drag is no tap.</summary>
    protected virtual void OnDragChanged(bool dragging) => validSelection = false;

    protected override void HandleCreated()
    {
        selectionCamera = Object.Get<Camera>()!;
        cameraController = Object.Get<IAdvancedCameraController>();
    }

    protected override void HandleStarted()
    {
        if (cameraController == null)
            LogUtils.LogWarning("Missing ICameraController");
        else
            cameraController.OnDragChanged += OnDragChanged;
    }

    protected override void HandleDestroyed() => cameraController?.OnDragChanged -= OnDragChanged;

    protected override void HandleFrame() => HandleSelection();

    /// <summary>What lies under the pointer, nearest first; null for nothing.</summary>
    protected SceneObject? Pick(int layerMask) =>
        Picking.Ray(selectionCamera, GetInputPosition(), 1000, layerMask, out Hit hit) ? hit.Collider.Object : null;
}
