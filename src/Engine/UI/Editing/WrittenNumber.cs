using System.Text.RegularExpressions;

namespace Solvane.Engine;

/// <summary>Numbers as players write and copy them.</summary>
internal static partial class WrittenNumber
{
    /// <summary>
    /// The first one in a text, with the signs that part its thousands. What follows is a fraction or another number, whose digits would
    /// make this one many times larger.
    /// </summary>
    public static string FirstIn(string text) => First().Match(text).Value;

    [GeneratedRegex(@"\d{1,3}([\s.,'’٬]\d{2,3}(?!\d))*[\s.,'’٬]\d{3}(?!\d)|\d+")]
    private static partial Regex First();
}
