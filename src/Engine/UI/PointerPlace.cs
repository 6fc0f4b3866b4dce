namespace Solvane.Engine;

/// <summary>Finds points of the window in the UI.</summary>
internal static class PointerPlace
{
    /// <summary>The point of a rectangle's own space that lies under a pixel; null when the rectangle is flat or on no canvas.</summary>
    public static Vector2? Find(UIRect rect, Vector2 pixel)
    {
        if (ToPixels(rect) is not { } place)
            return null;
        var area = (place.M11 * place.M22) - (place.M12 * place.M21);
        if (area == 0)
            return null;
        var from = pixel - new Vector2(place.M41, place.M42);
        return new Vector2((from.X * place.M22) - (from.Y * place.M21), (from.Y * place.M11) - (from.X * place.M12)) / area;
    }

    /// <summary>How far along a rectangle the pixel lies, from 0 to 1 within it; null when the rectangle is flat or on no canvas.</summary>
    public static float? Along(UIRect rect, Axis axis, Vector2 pixel) =>
        Find(rect, pixel) is { } point && rect.Rect.Size.On(axis) is > 0 and var length ? (point - rect.Rect.Low).On(axis) / length : null;

    /// <summary>The pixel that shows a point of a rectangle's own space; null when the rectangle is on no canvas.</summary>
    public static Vector2? ToPixel(UIRect rect, Vector2 point) => ToPixels(rect) is { } place ? Vector2.Transform(point, place) : null;

    /// <summary>From a rectangle's own space to another one above it.</summary>
    /// <remarks>Not through the world: far from its middle, numbers there are too coarse for pixels.</remarks>
    public static Matrix4x4 Between(Transform from, Transform above)
    {
        var place = Matrix4x4.Identity;
        for (var t = from; t != above; t = t.Parent)
        {
            if (t == null)
            {
                Matrix4x4.Invert(above.WorldMatrix, out var inverse);
                return place * inverse;
            }

            var own = Matrix4x4.CreateScale(t.LocalScale) * Matrix4x4.CreateFromQuaternion(t.LocalRotation);
            own.Translation = t.LocalPosition;
            place *= own;
        }

        return place;
    }

    private static Matrix4x4? ToPixels(UIRect rect)
    {
        Canvas? canvas = null;
        for (var t = rect; t != null; t = t.Parent as UIRect)
            canvas = t.Canvas ?? canvas;
        if (canvas == null)
            return null;
        var screen = Painter.Display.Size;
        if (canvas.FillsScreen)
            return Between(rect, canvas.Transform) * canvas.ToPixels(screen);
        return (canvas.Camera ?? Camera.Main) is { } camera ? rect.WorldMatrix * camera.ToPixels(screen) : null;
    }
}
