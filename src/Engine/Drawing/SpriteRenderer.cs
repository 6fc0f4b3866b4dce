namespace Solvane.Engine;

/// <summary>Draws a sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Wired] public Sprite? Sprite { get; set; }

    [Wired] public Colour Colour { get; set; } = Colour.White;
}
