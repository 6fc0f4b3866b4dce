using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Colour effects that travel with every corner, so that things which differ only in them are drawn together.</summary>
internal readonly record struct Look(Colour Tint, float Saturation, float Value, float Hue, float Glow)
{
    public static readonly Look Plain = new(Colour.White, 1, 1, 0, 0);

    public bool HasEffects => Saturation != 1 || Value != 1 || Hue != 0;

    public Look Tinted(Colour colour) => this with
    {
        Tint = new Colour(Tint.R * colour.R, Tint.G * colour.G, Tint.B * colour.B, Tint.A * colour.A),
    };

    /// <summary>A corner with this look and neither place nor texture point yet.</summary>
    public Vertex ToVertex() => new()
    {
        Colour = Tint.ToBytes(),
        Saturation = (Half)Saturation,
        Value = (Half)Value,
        Hue = (Half)Hue,
        Spare = (Half)Glow,
    };
}
