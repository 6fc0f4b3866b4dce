namespace Solvane.CheckContent;

/// <summary>What the game could not use in its scenes, templates and data files.</summary>
public static class ContentFaults
{
    /// <returns>One line for each fault, with file, line and column.</returns>
    public static IReadOnlyList<string> Find(string content)
    {
        // The check takes the engine to itself, as a host does.
        using var host = HeadlessHost.Start();
        return ContentCheck.Run(content, TextFiles.WindowKeys(content));
    }
}
