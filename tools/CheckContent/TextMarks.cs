using System.Text.RegularExpressions;

namespace Solvane.CheckContent;

/// <summary>Texts of the program that nothing shows say so at the end of their lines, so that translators can pass them over.</summary>
public sealed partial class TextMarks(string content)
{
    private const string Mark = " // not shown";

    private readonly HashSet<string> windowKeys = [.. TextFiles.OfWindows(content).Select(one => one.Key)];

    private IEnumerable<string> Paths =>
        Directory.EnumerateFiles(Path.Combine(content, "languages"), "client_*.json").Order(StringComparer.Ordinal);

    /// <returns>One line for each text whose mark is missing or wrong.</returns>
    public IEnumerable<string> Faults() =>
        from path in Paths
        from line in File.ReadLines(path)
        where line != Mend(line)
        group Path.GetFileName(path) by KeyOf(line) into files
        select $"{files.Key} {(IsShown(files.Key) ? "is shown now: run this" : "is shown by nothing: remove it, or run this")} with --mark, which notes it in {string.Join(", ", files)}";

    public void Write()
    {
        foreach (string path in Paths)
            File.WriteAllText(path, string.Join('\n', File.ReadAllText(path).Split('\n').Select(Mend)));
    }

    private string Mend(string line) => KeyOf(line) is not { Length: > 0 } key ? line : line.Replace(Mark, "") + (IsShown(key) ? "" : Mark);

    private bool IsShown(string key) => windowKeys.Contains(key) || ReadTexts.Has(key);

    private static string KeyOf(string line) => Entry().Match(line).Groups[1].Value;

    [GeneratedRegex("""^\s*"(~[^"]+)":""")]
    private static partial Regex Entry();
}
