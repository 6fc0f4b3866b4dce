using System.Text;
using SkiaSharp;
using Topten.RichTextKit;

namespace Solvane.Engine;

/// <summary>The fonts of the content folder. Fonts of the machine are never used, so texts look and measure alike everywhere.</summary>
/// <remarks>
/// Files are named Family-Face.ttf, such as Exo2-Bold.ttf. Every family also serves letters that the chosen one lacks. A file is only
/// opened when a text needs it: those of other scripts are large, and most players never meet them.
/// </remarks>
internal sealed class FontLibrary : FontMapper, ICharacterMatcher
{
    private const string TextFamily = "NotoSans";

    /// <summary>The folder of fonts for whole scripts. The other ones have some of their letters too, but cannot join them.</summary>
    private const string Scripts = "Scripts";
    private const int Regular = 400;
    private const int Bold = 700;

    private static readonly Dictionary<string, int> weights = new()
    {
        ["Light"] = 300,
        ["Regular"] = Regular,
        ["Italic"] = Regular,
        ["Medium"] = 500,
        ["SemiBold"] = 600,
        ["Bold"] = Bold,
        ["BoldItalic"] = Bold,
    };

    private readonly List<Face> faces = [];
    private readonly Dictionary<(string Family, int Weight, bool Italic), SKTypeface> chosen = [];
    private readonly Dictionary<(int Letter, int Weight), SKTypeface?> substitutes = [];

    private FontLibrary(IEnumerable<string> files)
    {
        foreach (var file in files)
        {
            var parts = Path.GetFileNameWithoutExtension(file).Split('-');
            faces.Add(new Face(parts[0], weights.GetValueOrDefault(parts[^1], Regular), parts[^1].Contains("Italic"), file));
        }
    }

    /// <summary>Text is set with the fonts of these files from now on.</summary>
    public static void Open(IEnumerable<string> files)
    {
        var library = new FontLibrary(files);
        Default = library;
        FontFallback.CharacterMatcher = library;
        TextSetter.Reset();
    }

    /// <summary>What labels may name.</summary>
    public static IEnumerable<string> Families => (Default as FontLibrary)?.faces.Select(f => f.Family).Distinct() ?? [];

    /// <summary>True for a family that labels may name.</summary>
    public static bool Has(string family) => Default is FontLibrary library && library.faces.Exists(f => f.Family == family);

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants)
    {
        var key = (style.FontFamily ?? "", style.FontWeight, style.FontItalic);
        if (!chosen.TryGetValue(key, out var typeface))
            chosen[key] = typeface = Choose(key.Item1, key.FontWeight, key.FontItalic);
        return typeface;
    }

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
    {
        var key = (character, weight);
        if (!substitutes.TryGetValue(key, out var typeface))
            substitutes[key] = typeface = Substitute(character, weight);
        return typeface;
    }

    private SKTypeface Choose(string family, int weight, bool italic)
    {
        if (faces.Count == 0)
            return SKTypeface.Default;
        if (family.Length > 0 && !faces.Exists(f => f.Family == family))
            ProgramLog.Warning($"There is no font '{family}'.");
        var wanted = faces.Exists(f => f.Family == family) ? family : TextFamily;
        return faces
            .OrderBy(f => f.Family == wanted ? 0 : 1).ThenBy(f => f.Italic == italic ? 0 : 1).ThenBy(f => Math.Abs(f.Weight - weight))
            .First().Typeface;
    }

    private SKTypeface? Substitute(int letter, int weight)
    {
        // Half of a letter that was cut in two is none.
        var isLetter = Rune.IsValid(letter) && Rune.IsLetter(new Rune(letter));
        return faces
            .Where(f => !f.Italic)
            .OrderBy(f => f.Family == TextFamily ? 0 : f.IsOfScript == isLetter ? 1 : 2).ThenBy(f => Math.Abs(f.Weight - weight))
            .FirstOrDefault(f => f.Typeface.ContainsGlyph(letter))?.Typeface;
    }

    private sealed record Face(string Family, int Weight, bool Italic, string File)
    {
        private SKTypeface? typeface;

        public bool IsOfScript { get; } = Path.GetFileName(Path.GetDirectoryName(File)) == Scripts;

        public SKTypeface Typeface => typeface ??= Open();

        private SKTypeface Open()
        {
            if (SKTypeface.FromFile(File) is { } opened)
                return opened;
            ProgramLog.Error($"{File} is no font.");
            return SKTypeface.Default;
        }
    }
}
