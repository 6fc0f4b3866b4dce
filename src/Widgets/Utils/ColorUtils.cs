/*
 * Holds fixed colours for map elements, mostly in sets of three: enemy, NAP and friendly. Callers
 * pick the member that suits the relation; nothing here decides it. Channels are shares from 0 to
 * 1, and the two conversions go between such colours and whole bytes, as a packed number or as
 * text.
 */
namespace Solvane.Widgets;

/// <summary>The colours of enemies, alliances at peace and friends on the world map, and colours as text.</summary>
public static class ColorUtils
{
    /// <summary>
    /// The owner's text has only a friendly colour. ToHexRGB turns it into "#99D6FF": 0.6 gives
    /// 153, 0.84 gives 214 and 1 gives 255.
    /// </summary>
    public static readonly Colour ownerTextFriendlyColor = new(0.6f, 0.84f, 1);

    public static readonly Colour allianceTextEnemyColor = new(1, 0.3f, 0.18f);
    public static readonly Colour allianceTextNAPColor = new(0.99f, 0.89f, 0.33f);
    public static readonly Colour allianceTextFriendlyColor = new(0.3f, 0.85f, 0.99f);

    public static readonly Colour healthBGEnemyColor = new(1, 0.43f, 0.06f);
    public static readonly Colour healthBGNAPColor = new(1, 0.89f, 0.4f);
    public static readonly Colour healthBGFriendlyColor = new(0.44f, 0.79f, 1);

    /// <summary>
    /// Paler than the healthBG colour of the same relation: for enemies green is 0.7 here against
    /// 0.43 there.
    /// </summary>
    public static readonly Colour healthBarEnemyColor = new(1, 0.7f, 0.38f);
    public static readonly Colour healthBarNAPColor = new(0.99f, 0.93f, 0.63f);
    public static readonly Colour healthBarFriendlyColor = new(0.56f, 0.82f, 1);

    public static readonly Colour cityBorderEnemyColor = new(1, 0.58f, 0.24f);
    public static readonly Colour cityBorderNAPColor = new(1, 0.94f, 0.61f);
    public static readonly Colour cityBorderFriendlyColor = new(0.6f, 0.85f, 1);

    public static readonly Colour cityRingEnemyColor = new(1, 0.58f, 0.23f);
    public static readonly Colour cityRingNAPColor = new(1, 0.82f, 0.23f);
    public static readonly Colour cityRingFriendlyColor = new(0.68f, 0.85f, 1);

    public static readonly Colour cityCenterEnemyColor = new(0.63f, 0.2f, 0.05f);
    public static readonly Colour cityCenterNAPColor = new(0.6f, 0.47f, 0.08f);
    public static readonly Colour cityCenterFriendlyColor = new(0.18f, 0.32f, 0.45f);

    /// <summary>
    /// The friendly outline is plain white, not blue like the other friendly colours.
    /// </summary>
    public static readonly Colour cityOutlineEnemyColor = new(1, 0.66f, 0.44f);
    public static readonly Colour cityOutlineNAPColor = new(1, 0.91f, 0.73f);
    public static readonly Colour cityOutlineFriendlyColor = new(1, 1, 1);

    /// <summary>
    /// Enemy and NAP equal those of cityRing, only the friendly blue differs; a change to one set
    /// does not reach the other.
    /// </summary>
    public static readonly Colour outpostRingEnemyColor = new(1, 0.58f, 0.23f);
    public static readonly Colour outpostRingNAPColor = new(1, 0.82f, 0.23f);
    public static readonly Colour outpostRingFriendlyColor = new(0.51f, 0.84f, 1);

    /// <summary>
    /// Within each relation green rises from frame through inner to outer, for enemies 0.31, 0.34
    /// and 0.45.
    /// </summary>
    public static readonly Colour dropshipFrameEnemyColor = new(1, 0.31f, 0);
    public static readonly Colour dropshipFrameNAPColor = new(1, 0.84f, 0.13f);
    public static readonly Colour dropshipFrameFriendlyColor = new(0.32f, 0.75f, 1);

    public static readonly Colour dropshipInnerEnemyColor = new(1, 0.34f, 0.03f);
    public static readonly Colour dropshipInnerNAPColor = new(1, 0.92f, 0.29f);
    public static readonly Colour dropshipInnerFriendlyColor = new(0.28f, 0.9f, 1);

    public static readonly Colour dropshipOuterEnemyColor = new(1, 0.45f, 0.02f);
    public static readonly Colour dropshipOuterNAPColor = new(1, 0.98f, 0.58f);
    public static readonly Colour dropshipOuterFriendlyColor = new(0.6f, 0.93f, 1);

    /// <summary>An opaque colour from 0xRRGGBB.</summary>
    public static Colour FromRGBHex(uint rgb) => Colour.FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    /// <summary>"#RRGGBB", as tags in texts have it.</summary>
    public static string ToHexRGB(Colour colour) => $"#{ToByte(colour.R):X2}{ToByte(colour.G):X2}{ToByte(colour.B):X2}";

    /// <summary>
    /// Clamping keeps each channel at two hex digits: a share of 1.2 would otherwise give 306,
    /// written "132", and spoil the tag. Rounding comes before the cast, which alone would cut off
    /// the fraction; 0.5 gives 127.5 and so 128.
    /// </summary>
    private static int ToByte(float share) => (int)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
