namespace Solvane.Engine;

/// <summary>Draws a sprite in the world, in the object's x and y, one unit for each of its pixels.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Wired] public Sprite? Sprite { get; set; }

    [Wired] public Colour Colour { get; set; } = Colour.White;

    /// <summary>Fades it, whatever colours it is given meanwhile.</summary>
    public float Opacity { get; set; } = 1;

    internal override void Draw(WorldView view)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        if (!IsSeen(view, corners))
            return;
        var level = Sprite!.Level(Vector2.Distance(corners[0], corners[3]) / Sprite.Size.X);
        var material = MaterialOf(0);
        var look = (material?.Look ?? Look.Plain).Tinted(Colour.WithAlpha(Colour.A * Opacity));
        view.Batcher.Quad(level.Texture, corners, level.Low, level.High, look, material);
    }

    /// <summary>Finds the corners on the target; false when nothing of the sprite shows there.</summary>
    internal bool IsSeen(WorldView view, Span<Vector2> corners)
    {
        if (Sprite == null || Colour.A * Opacity <= 0)
            return false;
        var place = Transform.WorldMatrix * view.ToPixels;
        var (low, high) = (-Sprite.Pivot * Sprite.Size, (Vector2.One - Sprite.Pivot) * Sprite.Size);
        (corners[0], corners[1]) = (Pixel(low.X, low.Y), Pixel(low.X, high.Y));
        (corners[2], corners[3]) = (Pixel(high.X, high.Y), Pixel(high.X, low.Y));
        var (from, to) = (Vector2.Min(corners[0], corners[2]), Vector2.Max(corners[0], corners[2]));
        (from, to) = (Vector2.Min(from, Vector2.Min(corners[1], corners[3])), Vector2.Max(to, Vector2.Max(corners[1], corners[3])));
        return from.X < view.Size.X && from.Y < view.Size.Y && to.X > 0 && to.Y > 0;

        Vector2 Pixel(float x, float y) =>
            new((x * place.M11) + (y * place.M21) + place.M41, (x * place.M12) + (y * place.M22) + place.M42);
    }
}
