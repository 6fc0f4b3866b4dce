using System.Globalization;

namespace Solvane.LocalServer.Protocol;

/// <summary>Each connection is an open file, and a program that has no more of them left ends when it next needs a thread.</summary>
internal static class OpenFiles
{
    /// <summary>What the program opens by itself.</summary>
    private const int Own = 250;

    /// <summary>How many the system leaves for connections; where it does not tell, there are plenty.</summary>
    public static int Free { get; } = Math.Max(Own / 10, Read() - Own);

    private static int Read()
    {
        const string limits = "/proc/self/limits";
        const string title = "Max open files";
        if (!File.Exists(limits)
            || Array.Find(File.ReadAllLines(limits), line => line.StartsWith(title, StringComparison.Ordinal)) is not { } line)
            return int.MaxValue;
        string most = line[title.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0];
        return int.TryParse(most, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : int.MaxValue;
    }
}
