namespace Solvane.Engine;

/// <summary>The collider that a ray met.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, float Distance);

/// <summary>A graphic under a point of the screen.</summary>
public readonly record struct UIHit(Graphic Graphic, Canvas Canvas);

/// <summary>Finds what lies under a point of the screen.</summary>
public static class Picking
{
    /// <summary>The collider nearest to the camera under a pixel of the window.</summary>
    /// <param name="camera">The ray starts at it and goes where it looks.</param>
    /// <param name="pixel">From the lower left.</param>
    /// <param name="length">How far the ray reaches.</param>
    /// <param name="mask">Layers that it meets, a bit each.</param>
    /// <param name="hit">What it met.</param>
    public static bool Ray(Camera camera, Vector2 pixel, float length, int mask, out Hit hit)
    {
        var nearest = Collider.Nearest(camera.ScreenToWorld(pixel), camera.Forward, length, mask);
        hit = nearest ?? default;
        return nearest != null;
    }

    /// <param name="touchId">-1 is the pointer.</param>
    public static bool IsOverUI(int touchId) => TouchTest.Find(PlaceOf(touchId), null);

    /// <summary>Something that could be clicked there has only just gone, so a touch is still meant for it.</summary>
    public static bool WasOverUI(int touchId) => RecentPlaces.IsNew(null, PlaceOf(touchId));

    /// <summary>Adds what catches touches there, topmost first.</summary>
    public static void UIHits(Vector2 pixel, List<UIHit> into) => TouchTest.Find(pixel, into);

    /// <summary>
    /// Whether something that lies flat on the screen catches touches at one of the pixels; what stands in the world does not count.
    /// </summary>
    public static bool IsUnderScreen(ReadOnlySpan<Vector2> pixels) => TouchTest.FindOnScreen(pixels);

    private static Vector2 PlaceOf(int touchId)
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Id == touchId)
                return touch.Position;
        }
        return Input.Pointer;
    }
}
