namespace Solvane.Engine;

/// <summary>A rectangle by its lower left corner and its size.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 low, Vector2 size) : this(low.X, low.Y, size.X, size.Y)
    {
    }

    public Vector2 Low => new(X, Y);

    public Vector2 High => new(X + Width, Y + Height);

    public Vector2 Size => new(Width, Height);

    public Vector2 Centre => new(X + (Width / 2), Y + (Height / 2));

    public static Rect Between(Vector2 low, Vector2 high) => new(low, high - low);

    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < X + Width && p.Y < Y + Height;

    public bool Overlaps(Rect other) =>
        other.X < X + Width && other.X + other.Width > X && other.Y < Y + Height && other.Y + other.Height > Y;

    /// <summary>The corners of the upright rectangle around this one, once it was moved, turned and scaled.</summary>
    internal (Vector2 Low, Vector2 High) Cover(in Matrix4x4 place)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < 4; i++)
        {
            var corner = Vector2.Transform(Low + (Size * new Vector2(i & 1, i >> 1)), place);
            (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
        }
        return (low, high);
    }

    /// <summary>The part that lies in both; without size when there is none.</summary>
    public Rect Common(Rect other)
    {
        var low = Vector2.Max(Low, other.Low);
        return new Rect(low, Vector2.Max(Vector2.Min(High, other.High) - low, Vector2.Zero));
    }
}
