/*
 * Keeps one grey in two forms, hex text and Colour value, which must be changed together to stay
 * the same shade.
 */
namespace Solvane.Widgets.Localization;

public static class ColorDefines
{
    public const string MinorOrDisabledHex = "#808080";

    public static readonly Colour MinorOrDisabledColor = Colour.FromBytes(0x80, 0x80, 0x80);
}
