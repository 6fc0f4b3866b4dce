using System.Globalization;

namespace Solvane.ClientFramework.Utils;

/// <summary>Reads a version such as "v1.10.2" section by section, and tells which of two is newer.</summary>
public sealed class VersionReader
{
    private const char Separator = '.';

    private readonly string prefix;
    private readonly string[] sections;
    private int position;

    public VersionReader(string version)
    {
        int start = version.TakeWhile(letter => char.IsLetter(letter) || char.IsWhiteSpace(letter)).Count();
        (prefix, sections) = (version[..start], version[start..].Split(Separator));
    }

    private bool IsAtEnd => position == sections.Length;

    /// <summary>
    /// Whether a client is at least as new as the server asks for. Versions of different kinds cannot be compared, so they are not.
    /// </summary>
    public static bool IsVersionValid(string server, string client) => IsValid(server, client, hasFractions: false);

    /// <summary>The same where all but the first section are read like decimals: 1.5 is newer than 1.45.</summary>
    public static bool IsVersionFloatValid(string server, string client) => IsValid(server, client, hasFractions: true);

    /// <summary>The next section; -1 at the end. What is no number counts as 0.</summary>
    public long ReadNextVersion() => ReadNextVersionString() is { } section ? ToNumber(section) : -1;

    /// <summary>The next section; null at the end.</summary>
    public string? ReadNextVersionString() => IsAtEnd ? null : sections[position++];

    private static bool IsValid(string server, string client, bool hasFractions)
    {
        var (wanted, present) = (new VersionReader(server), new VersionReader(client));
        if (wanted.prefix != present.prefix)
            return false;
        while (!wanted.IsAtEnd || !present.IsAtEnd)
        {
            bool isFraction = hasFractions && wanted.position > 0;
            (string least, string own) = (wanted.ReadNextVersionString() ?? "", present.ReadNextVersionString() ?? "");
            int digits = isFraction ? Math.Max(least.Length, own.Length) : 0;
            int order = ToNumber(own.PadRight(digits, '0')).CompareTo(ToNumber(least.PadRight(digits, '0')));
            if (order != 0)
                return order > 0;
        }

        return true;
    }

    private static long ToNumber(string section) => long.TryParse(section, CultureInfo.InvariantCulture, out long number) ? number : 0;
}
