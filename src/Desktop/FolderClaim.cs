namespace Solvane.Desktop;

/// <summary>Keeps the folder of the player's settings and files for one game: a second one would write over what the first has stored.</summary>
internal sealed class FolderClaim : IDisposable
{
    private readonly FileStream? held;

    public FolderClaim(string folder)
    {
        string sign = Path.Combine(folder, "game.lock");
        try
        {
            Directory.CreateDirectory(folder);
            held = new FileStream(sign, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(sign))
        {
            Problem = $"Another game uses {folder}. Close it, or name another folder with --data.";
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Nothing can be stored in {folder}: {fault.Message}");
        }
    }

    /// <summary>What to do about another game that uses the folder; null when there is none.</summary>
    public string? Problem { get; }

    public void Dispose() => held?.Dispose();
}
