namespace Solvane.Engine;

/// <summary>Draws a sprite in the world, in the object's x and y, one unit for each of its pixels.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Wired] public Sprite? Sprite { get; set; }

    [Wired] public Colour Colour { get; set; } = Colour.White;

    internal override void Draw(WorldView view)
    {
        if (Sprite == null || Colour.A <= 0)
            return;
        var place = Transform.WorldMatrix * view.ToPixels;
        var (low, high) = (-Sprite.Pivot * Sprite.Size, (Vector2.One - Sprite.Pivot) * Sprite.Size);
        Span<Vector2> corners = [Pixel(low.X, low.Y), Pixel(low.X, high.Y), Pixel(high.X, high.Y), Pixel(high.X, low.Y)];
        var level = Sprite.Level(new Vector2(place.M11, place.M12).Length());
        var material = MaterialOf(0);
        view.Batcher.Quad(level.Texture, corners, level.Low, level.High, (material?.Look ?? Look.Plain).Tinted(Colour), material);

        Vector2 Pixel(float x, float y) => new((x * place.M11) + (y * place.M21) + place.M41, (x * place.M12) + (y * place.M22) + place.M42);
    }
}
