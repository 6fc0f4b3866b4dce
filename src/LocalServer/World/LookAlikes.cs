using System.Text;

namespace Solvane.LocalServer.World;

/// <summary>
/// Names that nobody can tell apart on the screen, although their letters differ: a capital "i" for a small "L", and Cyrillic or Greek
/// letters for Latin ones.
/// </summary>
internal static class LookAlikes
{
    /// <summary>Cyrillic capitals and small letters, then Greek ones, each above the Latin letter that it looks like.</summary>
    private const string Foreign = "АВЕКМНОРСТУХЅЈ" + "аеорсухѕјһԁ" + "ΑΒΕΖΗΚΜΝΟΡΤΥΧ" + "ον";
    private const string Latin = "abekmhopctyxsj" + "aeopcyxsjhd" + "abezhkmnoptyx" + "ov";

    /// <summary>Capital "i" in Latin, Cyrillic and Greek, and the sign that stands for "or".</summary>
    private const string Strokes = "I\u0406\u04C0\u0399|";

    /// <summary>What all names have in common that look the same.</summary>
    public static string Simplify(string name)
    {
        // Accents of their own, so that they stay on whichever letter bears them.
        var look = new StringBuilder(StringUtils.ToVisible(name).Normalize(NormalizationForm.FormD));
        for (int i = 0; i < look.Length; i++)
        {
            if (Strokes.Contains(look[i], StringComparison.Ordinal))
                look[i] = 'l';
            else if (look[i] > '\u007F' && Foreign.IndexOf(look[i], StringComparison.Ordinal) is var place and >= 0)
                look[i] = Latin[place];
        }

        return look.ToString().ToLowerInvariant();
    }

    /// <summary>Whether two names are the same, or only look so.</summary>
    public static bool AreSame(string one, string other) =>
        one.Equals(other, StringComparison.OrdinalIgnoreCase) || Simplify(one) == Simplify(other);
}
