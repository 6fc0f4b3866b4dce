/*
 * Builds three layers under the scene's canvas while the scene is created, and puts windows onto
 * them by the layer they prefer. The static Current leads the rest of the client to the canvas
 * scene created last, until that one is destroyed.
 */
namespace Solvane.ClientCore.UI;

/// <summary>The root component of a scene with a canvas. It makes the layers that windows stand on.</summary>
public abstract class CoreCanvasScene : BasicScene
{
    private const int TutorialOrder = 2;
    private const int CriticalOrder = 3;

    [Wired] private Canvas canvas = null!;

    private Transform windows = null!;
    private Transform tutorialWindows = null!;
    private Transform criticalWindows = null!;

    /// <summary>The canvas scene that is on the screen.</summary>
    public static CoreCanvasScene? Current { get; private set; }

    public Canvas GetCanvas() => canvas;

    /// <summary>
    /// Default and Window share the lowest layer.
    /// </summary>
    public Transform GetLayerTransform(SceneCanvasGroupLayer layer) => layer switch
    {
        SceneCanvasGroupLayer.Tutorial => tutorialWindows,
        SceneCanvasGroupLayer.Critical => criticalWindows,
        _ => windows,
    };

    /// <summary>Puts a window onto the layer that it prefers.</summary>
    public void Place(Window window)
    {
        window.Transform.SetParent(GetLayerTransform(window.GetPreferredLayer()));
        window.Transform.LocalPosition = window.Transform.LocalPosition with { Z = 0 };
    }

    protected override void HandleCreated()
    {
        Current = this;
        windows = MakeLayer("Windows", 0);
        tutorialWindows = MakeLayer("Tutorial Windows", TutorialOrder);
        criticalWindows = MakeLayer("Critical Windows", CriticalOrder);
        // Comes last, because the base may run SceneAwake at once, and what runs there may already
        // ask for a layer.
        base.HandleCreated();
    }

    protected override void HandleDestroyed()
    {
        base.HandleDestroyed();
        // Another scene may have made itself Current already, and must then stay so.
        if (Current == this)
            Current = null;
    }

    private Transform MakeLayer(string name, int order)
    {
        var layer = new SceneObject(name, canvas.Transform) { Layer = canvas.Object.Layer };
        var area = (UIRect)layer.Transform;
        (area.AnchorLow, area.AnchorHigh) = (Vector2.Zero, Vector2.One);
        (area.OffsetLow, area.OffsetHigh) = (Vector2.Zero, Vector2.Zero);
        // The layer with order 0 is drawn by the scene's own canvas; 2 and 3 get a canvas each, to
        // be sorted above it.
        if (order > 0)
            layer.Add<Canvas>().Order = order;
        return layer.Transform;
    }
}
