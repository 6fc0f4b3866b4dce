namespace Solvane.Engine;

/// <summary>Finds the graphics that catch a touch at a point of the window.</summary>
internal static class TouchTest
{
    private static readonly CanvasContent content = new();
    private static readonly WorldOrder order = new();
    private static readonly List<Camera> cameras = [];

    /// <summary>Adds them topmost first. Without a list it only tells whether there are any.</summary>
    /// <param name="pixel">From the lower left.</param>
    /// <param name="into">Gets those at the pixel.</param>
    /// <param name="onScreen">Gets all that lie flat on the screen, wherever.</param>
    public static bool Find(Vector2 pixel, List<UIHit>? into, List<ShownGraphic>? onScreen = null)
    {
        var screen = Painter.Display.Size;
        var isFound = OnScreen(null, pixel, screen, into, onScreen);
        Camera.CopyInOrder(cameras);
        for (var i = cameras.Count - 1; i >= 0 && (into != null || !isFound); i--)
            isFound |= OnScreen(cameras[i], pixel, screen, into, onScreen) || InWorld(cameras[i], pixel, screen, into);
        return isFound;
    }

    /// <summary>Whether there is one at any of the points on a canvas that lies flat on the screen.</summary>
    public static bool FindOnScreen(ReadOnlySpan<Vector2> pixels)
    {
        var screen = Painter.Display.Size;
        content.Start(forTouches: true);
        foreach (var canvas in Canvas.Screens)
            content.Add(canvas, canvas.ToPixels(screen));
        foreach (var place in content.Shown)
        {
            foreach (var pixel in pixels)
            {
                if (place.Contains(pixel))
                    return true;
            }
        }
        return false;
    }

    private static bool OnScreen(Camera? camera, Vector2 pixel, Vector2 screen, List<UIHit>? into, List<ShownGraphic>? all)
    {
        content.Start(forTouches: true);
        foreach (var canvas in Canvas.Screens)
        {
            if (canvas.IsShownBy(camera))
                content.Add(canvas, canvas.ToPixels(screen));
        }
        return Collect(pixel, into, all);
    }

    private static bool InWorld(Camera camera, Vector2 pixel, Vector2 screen, List<UIHit>? into)
    {
        order.Look(camera, onlyTouchable: true);
        var isFound = false;
        for (var i = order.Seen.Count - 1; i >= 0; i--)
        {
            var canvas = (Canvas)order.Seen[i].Drawing;
            content.Start(forTouches: true);
            content.Add(canvas, canvas.Transform.WorldMatrix * camera.ToPixels(screen));
            isFound |= Collect(pixel, into);
        }
        return isFound;
    }

    private static bool Collect(Vector2 pixel, List<UIHit>? into, List<ShownGraphic>? all = null)
    {
        content.Sort();
        var isFound = false;
        for (var i = content.Shown.Count - 1; i >= 0; i--)
        {
            var place = content.Shown[i];
            all?.Add(place);
            if (!place.Contains(pixel))
                continue;
            into?.Add(new UIHit(place.Graphic!, place.Canvas));
            isFound = true;
        }
        return isFound;
    }
}
