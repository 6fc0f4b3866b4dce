using System.Globalization;

namespace Solvane.LocalServer.Protocol;

/// <summary>A command as it comes over the link: "id path?parameters", or "id group path?parameters".</summary>
internal sealed record CallLine(int RequestId, string Call)
{
    /// <summary>No command has a name of so many letters. Those that there are not are written into the log.</summary>
    private const int LongestPath = 100;

    public string Path => Call.Split('?', 2)[0];

    /// <summary>Read once, and before the command's turn: others would wait while a very long line is taken apart.</summary>
    public FormParameters Parameters { get; } = new(Call.Contains('?') ? Call[(Call.IndexOf('?') + 1)..] : "");

    /// <summary>Null when the text is no command.</summary>
    public static CallLine? Read(string text)
    {
        string[] parts = text.Split(' ');
        return parts.Length is 2 or 3
            && int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            && parts[^1].StartsWith('/')
            && parts[^1].AsSpan().IndexOf('?') is var end && (end < 0 ? parts[^1].Length : end) <= LongestPath
            ? new CallLine(id, parts[^1])
            : null;
    }
}
