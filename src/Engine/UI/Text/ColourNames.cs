/*
 * Turns text into a colour by trying the name table first and hexadecimal digits second. Both ways
 * end in FromBits with one number, red in its highest byte and alpha in its lowest; text that fits
 * neither gives null.
 */
using System.Globalization;

namespace Solvane.Engine;

/// <summary>Colours as texts write them: #RRGGBB, #RRGGBBAA or a name, with or without the #.</summary>
internal static class ColourNames
{
    private static readonly Dictionary<string, uint> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = 0x00FFFFFF, ["black"] = 0x000000FF, ["blue"] = 0x0000FFFF, ["brown"] = 0xA52A2AFF, ["cyan"] = 0x00FFFFFF,
        ["darkblue"] = 0x0000A0FF, ["fuchsia"] = 0xFF00FFFF, ["gold"] = 0xFFD700FF, ["gray"] = 0x808080FF, ["green"] = 0x008000FF,
        ["grey"] = 0x808080FF, ["lightblue"] = 0xADD8E6FF, ["lime"] = 0x00FF00FF, ["magenta"] = 0xFF00FFFF, ["maroon"] = 0x800000FF,
        ["navy"] = 0x000080FF, ["olive"] = 0x808000FF, ["orange"] = 0xFFA500FF, ["purple"] = 0x800080FF, ["red"] = 0xFF0000FF,
        ["silver"] = 0xC0C0C0FF, ["teal"] = 0x008080FF, ["white"] = 0xFFFFFFFF, ["yellow"] = 0xFFFF00FF,
    };

    public static Colour? Parse(string text)
    {
        text = text.TrimStart('#');
        if (names.TryGetValue(text, out var known))
            return FromBits(known);
        // This style takes bare digits only, so signs, spaces and a 0x prefix give null.
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return null;
        // Six digits carry no alpha and become opaque: FF8000 turns into 0xFF8000FF.
        return FromBits(text.Length == 6 ? (bits << 8) | 0xFF : bits);
    }

    private static Colour FromBits(uint bits) => Colour.FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
}
