/*
 * Holds a colour as four floats and packs it into 32 bits, red in the lowest byte. Components are
 * clamped only on the way to bytes, so Lerp with a share beyond 0 to 1 can leave that range.
 */
namespace Solvane.Engine;

/// <summary>A colour with four components between 0 and 1, not premultiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    public static Colour FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public Colour WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Colour Lerp(Colour from, Colour to, float share) => new(
        from.R + ((to.R - from.R) * share),
        from.G + ((to.G - from.G) * share),
        from.B + ((to.B - from.B) * share),
        from.A + ((to.A - from.A) * share));

    internal static Colour FromBytes(uint bytes) => FromBytes((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));

    /// <summary>Red, green, blue and alpha, a byte each, red first in memory.</summary>
    internal uint ToBytes() => ToByte(R) | (ToByte(G) << 8) | (ToByte(B) << 16) | (ToByte(A) << 24);

    /// <summary>
    /// Adding a half before the cast rounds to the nearest step: 0.5 becomes 128. The clamp keeps a
    /// share above 1 from spilling into the next component's bits.
    /// </summary>
    private static uint ToByte(float share) => (uint)Math.Clamp((share * 255) + 0.5f, 0, 255);
}
