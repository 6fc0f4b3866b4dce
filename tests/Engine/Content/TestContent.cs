/*
 * Writes the given texts below a new temporary folder and deletes it all on disposal, so whatever
 * reads the folder should be disposed first.
 */
namespace Solvane.Engine.Tests.Content;

/// <summary>A content folder for one test.</summary>
internal sealed class TestContent : IDisposable
{
    public TestContent(params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files)
            Write(file, text);
    }

    /// <summary>
    /// Initialisers run before the constructor's body, so the folder exists when the first file is
    /// written.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>
    /// Replaces a file that is there already, which is how a test plays a save in an editor.
    /// </summary>
    public void Write(string file, string text)
    {
        var path = Path.Combine(Folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Dispose() => Directory.Delete(Folder, true);
}
