namespace Solvane.Tests;

/// <summary>Where the project's files are, seen from a test.</summary>
public static class Repository
{
    public static string Root { get; } = FindRoot();

    public static string Content => Path.Combine(Root, "content");

    /// <summary>The code of all windows and of what they are made of.</summary>
    public static IEnumerable<string> WindowSources => new[] { "Game", "Widgets" }
        .SelectMany(project => Directory.EnumerateFiles(Path.Combine(Root, "src", project), "*.cs", SearchOption.AllDirectories));

    private static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Solvane.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests do not run inside the project.");
        return folder;
    }
}
