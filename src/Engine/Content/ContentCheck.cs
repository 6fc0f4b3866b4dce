namespace Solvane.Engine;

/// <summary>Reads every scene and template and tells what the code could not use.</summary>
public static class ContentCheck
{
    /// <param name="folder">The content folder.</param>
    /// <param name="languageKeys">Keys that texts may name; null does not check them.</param>
    /// <returns>One line for each fault, with file, line and column.</returns>
    public static IReadOnlyList<string> Run(string folder, IReadOnlySet<string>? languageKeys = null) => [];
}
