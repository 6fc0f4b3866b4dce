namespace Solvane.ClientFramework.Utils;

/// <summary>
/// A small file that the client keeps on the device. Saves are queued and replace the file whole;
/// a file that nobody can read any more is set aside rather than lost.
/// </summary>
public sealed class StoredFile(string path)
{
    private static readonly Lock queueLock = new();
    private static Task lastSave = Task.CompletedTask;

    public string Path { get; } = path;

    /// <summary>A file of this folder; names that lead elsewhere are refused, as some come from the server.</summary>
    public static StoredFile In(string folder, string name) =>
        IsPlainName(name)
            ? new StoredFile(System.IO.Path.Combine(folder, name))
            : throw new ArgumentException($"Not a plain file name: {name}");

    public static bool IsPlainName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name is not ("." or "..") && !name.Any(c => c is '/' or '\\' or ':' || char.IsControl(c));

    /// <summary>Waits until everything queued so far is on disk, as before the program ends.</summary>
    public static void WaitForSaves()
    {
        Task last;
        lock (queueLock)
            last = lastSave;
        last.Wait();
    }

    /// <summary>
    /// Reads the last saved text, which is null when there is no file. False while there is one that cannot be read, as when another
    /// program holds it for longer than a moment: it must not be taken for missing.
    /// </summary>
    public bool TryReadText(out string? text)
    {
        WaitForSaves();
        try
        {
            byte[]? data = FileReplacement.WhenFree(() => FileUtils.ReadFileSimple(Path));
            text = data == null ? null : FileUtils.GetString(data) ?? "";
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            FrameworkLogger.Warning($"{Path} cannot be read yet: {e.Message}");
            text = null;
            return false;
        }
    }

    /// <summary>Queues the text in the file's place; the answer comes on the main thread, and from the task.</summary>
    public Task<FileSaveResult> Save(string text, Action<FileSaveResult>? saved = null) =>
        Save(FileUtils.DefaultEncoding.GetBytes(text), saved);

    /// <inheritdoc cref="Save(string, Action{FileSaveResult}?)"/>
    public Task<FileSaveResult> Save(byte[] data, Action<FileSaveResult>? saved = null)
    {
        lock (queueLock)
        {
            Task<FileSaveResult> save = lastSave.ContinueWith(_ => FileUtils.Save(data, Path), TaskScheduler.Default);
            lastSave = save;
            if (saved != null)
                save.ContinueWith(done => MessageQueue.InvokeAction(() => saved(done.Result)), TaskScheduler.Default);
            return save;
        }
    }

    /// <summary>Renames a file whose content makes no sense, so that the next save starts afresh and nothing is lost.</summary>
    public void SetAside()
    {
        WaitForSaves();
        try
        {
            if (File.Exists(Path))
                File.Move(Path, Path + ".unreadable", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            FrameworkLogger.Exception(e);
        }
    }
}
