namespace Solvane.ClientFramework.Utils;

/// <summary>Keeps a folder for one program, however that ends: a second one would write over what the first has stored.</summary>
public sealed class FolderClaim : IDisposable
{
    public const string FileName = "game.lock";

    private readonly FileStream held;

    /// <exception cref="IOException">The folder cannot be used; the message tells what to do.</exception>
    public FolderClaim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // On a disk that takes nothing, a claim that is free would look like one that is held.
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw Closed(folder, fault);
        }

        try
        {
            held = new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault)
        {
            throw new IOException($"Another game uses {folder}. Close it, or name another folder with --data.", fault);
        }
        catch (UnauthorizedAccessException fault)
        {
            throw Closed(folder, fault);
        }
    }

    /// <summary>What whoever starts the program can do about a folder that takes nothing.</summary>
    public static IOException Closed(string folder, Exception fault) =>
        new($"Nothing can be stored in {folder}: {fault.Message} Let the game write there, or name another folder with --data.", fault);

    public void Dispose() => held.Dispose();
}
