using System.Text;

namespace Solvane.LocalServer.World;

/// <summary>
/// Names that nobody can tell apart on the screen, although their letters differ: a capital "i" for a small "L", Cyrillic or Greek
/// letters for Latin ones, and letters of formulas.
/// </summary>
internal static class LookAlikes
{
    /// <summary>
    /// Cyrillic capitals and small letters, then Greek ones, then rare Latin ones, each above the letter that it looks like in the game's
    /// fonts.
    /// </summary>
    private const string Foreign = "АВЕКМНОРСТУХЅЈҮԚԜ" + "аеорсухѕјһԁіԛԝ" + "ΑΒΕΖΗΚΜΝΟΡΤΥΧϹͿ" + "ονϲϳ" + "ɡᴄᴏᴠᴡᴢꜱ";
    private const string Latin = "abekmhopctyxsjyqw" + "aeopcyxsjhdiqw" + "abezhkmnoptyxcj" + "ovcj" + "gcovwzs";

    /// <summary>Capital "i" in Latin, Cyrillic and Greek, a stroke that Caucasian languages write, a click, and the sign for "or".</summary>
    private const string Strokes = "I\u0406\u04C0\u04CF\u0399\u01C0|";

    /// <summary>What all names have in common that look the same.</summary>
    /// <param name="name">As somebody has written it.</param>
    /// <param name="stroke">How a stroke is read: as a small "L", or as an "i".</param>
    public static string Simplify(string name, char stroke = 'l')
    {
        // Accents of their own, so that they stay on whichever letter bears them.
        string look = Replace(StringUtils.ToVisible(name).Normalize(NormalizationForm.FormD), stroke);
        // Some letters become others here that do not look like them, so those were replaced before.
        return Replace(look.Normalize(NormalizationForm.FormKD), stroke).ToLowerInvariant();
    }

    /// <summary>Whether two names are the same, or only look so.</summary>
    public static bool AreSame(string one, string other) =>
        one.Equals(other, StringComparison.OrdinalIgnoreCase) || Simplify(one) == Simplify(other);

    private static string Replace(string name, char stroke)
    {
        var look = new StringBuilder(name);
        for (int i = 0; i < look.Length; i++)
        {
            if (Strokes.Contains(look[i], StringComparison.Ordinal))
                look[i] = stroke;
            else if (look[i] > '\u007F' && Foreign.IndexOf(look[i], StringComparison.Ordinal) is var place and >= 0)
                look[i] = Latin[place];
        }

        return look.ToString();
    }
}
