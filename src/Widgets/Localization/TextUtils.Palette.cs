/*
 * Holds the colours of the text helpers in two forms: hex strings for tags inside text, and Colour
 * values for whatever takes a colour directly. Several shades exist in both forms and have to be
 * changed together. The arrays at the end are indexed by rank band or rarity, and the methods of
 * this partial class check their indexes against the array lengths.
 */
namespace Solvane.Widgets.Localization;

public static partial class TextUtils
{
    public const string mainHex = "#FFFFFF";
    public const string secondaryHex = "#C3CEE6";
    /// <summary>
    /// The same shade as orangeHex, under a second name; changing one leaves the other as it is.
    /// </summary>
    public const string secondary2Hex = "#FFAC4B";
    /// <summary>
    /// Used by Highlight and Owned for numbers inside sentences.
    /// </summary>
    public const string highlightedHex = "#9AD5FE";
    public const string successHex = "#6CDE96";
    public const string orangeHex = "#FFAC4B";
    /// <summary>
    /// Nearly, but not exactly, friendlyColor: 0.31 and 0.85 come to about 79 and 217 of 255, while
    /// this string has 80 and 216.
    /// </summary>
    public const string friendlyHex = "#50D8FF";
    public const string enemyHex = "#FF2717";
    public const string pactHex = "#ffe34b";

    /// <summary>
    /// Components run from 0 to 1, where the hex strings run from 00 to FF.
    /// </summary>
    public static readonly Colour mainColor = new(1, 1, 1);
    /// <summary>
    /// The Colour form of secondaryHex: 0.765 × 255 is about 195, which is C3.
    /// </summary>
    public static readonly Colour secondary1Color = new(0.765f, 0.807f, 0.902f);
    public static readonly Colour secondary2Color = new(1, 0.675f, 0.294f);
    public static readonly Colour problemColor = new(0.94f, 0.306f, 0.114f);
    public static readonly Colour highlightedColor = new(0.604f, 0.835f, 0.996f);
    public static readonly Colour inactiveColor = new(0.6f, 0.651f, 0.749f);
    public static readonly Colour evenColor = new(0.1372f, 0.1608f, 0.2471f);
    public static readonly Colour oddColor = new(0.2235f, 0.2627f, 0.3686f);
    public static readonly Colour allianceEvenColor = new(0.0431f, 0.0588f, 0.102f);
    public static readonly Colour allianceOddColor = new(0.0588f, 0.0824f, 0.149f);
    /// <summary>
    /// The Colour form of successHex; greenColor and greenHealColour are separate shades.
    /// </summary>
    public static readonly Colour successColor = new(0.423f, 0.87f, 0.588f);
    public static readonly Colour orangeColor = new(1, 0.675f, 0.294f);
    public static readonly Colour redOrangeColor = new(0.91f, 0.3f, 0.1f);
    public static readonly Colour purpleColor = new(0.667f, 0.32f, 1);
    public static readonly Colour friendlyColor = new(0.31f, 0.85f, 1);
    public static readonly Colour enemyColor = new(1, 0.15f, 0.09f);
    public static readonly Colour goldMedal = new(0.85f, 0.65f, 0.24f);
    public static readonly Colour silverMedal = new(0.61f, 0.64f, 0.66f);
    public static readonly Colour bronzeMedal = new(0.7f, 0.5f, 0.25f);
    /// <summary>
    /// The two glows are the only colours here with a fourth component, 0.549.
    /// </summary>
    public static readonly Colour titleBuffMedalGlow = new(0.314f, 0.847f, 1, 0.549f);
    public static readonly Colour titleDebuffMedalGlow = new(1, 0.155f, 0.09f, 0.549f);
    public static readonly Colour greenColor = new(0.317f, 0.968f, 0.556f);
    public static readonly Colour greenHealColour = new(0.42f, 0.87f, 0.59f);
    public static readonly Colour yellowColor = new(1, 0.843f, 0.117f);
    public static readonly Colour pactColor = new(1, 0.89f, 0.294f);
    /// <summary>
    /// The digits in these names are the bounds of a band run together: Rank210 means ranks 2 to
    /// 10, and Rank1125 means 11 to 25. SafeGetRankColour expects the index of the band, not the
    /// rank, so rank 30 needs index 3.
    /// </summary>
    public static readonly Colour Rank1Color = new(0.6f, 0.83f, 0.99f);
    public static readonly Colour Rank210Color = new(0.86f, 0.63f, 0.24f);
    public static readonly Colour Rank1125Color = new(0.61f, 0.64f, 0.66f);
    public static readonly Colour Rank2650Color = new(0.26f, 0.15f, 0.11f);
    public static readonly Colour Rank51100Color = new(0.24f, 0.25f, 0.19f);
    /// <summary>
    /// These colours must stay above the arrays that use them, because static fields are
    /// initialized in the order of the text; an array placed higher would collect unset values.
    /// </summary>
    public static readonly Colour basicColor = ColorUtils.FromRGBHex(0xC3CEE6);
    public static readonly Colour uncommonColor = ColorUtils.FromRGBHex(0x36D26F);
    public static readonly Colour rareColor = ColorUtils.FromRGBHex(0x52ACFF);
    public static readonly Colour epicColor = ColorUtils.FromRGBHex(0xB24EFE);
    public static readonly Colour augmentedColor = ColorUtils.FromRGBHex(0xFF7E00);
    public static readonly Colour prototypeColor = ColorUtils.FromRGBHex(0xFF2E2A);
    public static readonly Colour decreaseColor = ColorUtils.FromRGBHex(0xE73313);
    public static readonly Colour increaseColor = ColorUtils.FromRGBHex(0x6DDD97);

    /// <summary>Ranks 1, 2 to 10, 11 to 25, 26 to 50, 51 to 100.</summary>
    public static readonly Colour[] RankColours = [Rank1Color, Rank210Color, Rank1125Color, Rank2650Color, Rank51100Color];

    /// <summary>From basic (0) to prototype (5).</summary>
    public static readonly Colour[] rarityColors = [basicColor, uncommonColor, rareColor, epicColor, augmentedColor, prototypeColor];

    /// <summary>
    /// Repeats rarityColors as strings, in the same order, for ColorRarityText. Rarity 3 gives
    /// "#B24EFE" here and epicColor there. A new rarity needs an entry in both and in
    /// raritiesArray.
    /// </summary>
    private static readonly string[] rarityHexes = ["#C3CEE6", "#36D26F", "#52ACFF", "#B24EFE", "#FF7E00", "#FF2E2A"];
}
