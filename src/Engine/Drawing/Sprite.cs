namespace Solvane.Engine;

/// <summary>A part of a texture, with a pivot and borders that do not stretch.</summary>
/// <param name="area">In pixels from the lower left.</param>
/// <param name="pivot">From 0 to 1 in both directions.</param>
public sealed class Sprite(Texture texture, Rect area, Vector2 pivot)
{
    public string Name { get; set; } = "";

    public Texture Texture { get; } = texture;

    public Rect Area { get; } = area;

    public Vector2 Pivot { get; } = pivot;

    /// <summary>Left, bottom, right and top in pixels, for sliced images.</summary>
    public Vector4 Border { get; set; }
}
