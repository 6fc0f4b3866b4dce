namespace Solvane.Engine;

/// <summary>A sprite's picture at one size: a texture and the part of it, from 0 to 1.</summary>
internal readonly record struct SpriteLevel(Texture Texture, Vector2 Low, Vector2 High)
{
    public SpriteLevel(Texture texture, Rect area)
        : this(texture, area.Low / new Vector2(texture.Width, texture.Height), area.High / new Vector2(texture.Width, texture.Height))
    {
    }
}
