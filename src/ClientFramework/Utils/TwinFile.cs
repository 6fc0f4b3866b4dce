namespace Solvane.ClientFramework.Utils;

/// <summary>What became of a file that was saved once.</summary>
public enum TwinState
{
    Found,
    Missing,

    /// <summary>There is one, and it makes no sense.</summary>
    Broken,

    /// <summary>There is one that cannot be read yet.</summary>
    Held,
}

/// <summary>A small file that must not be lost: it lies on the device twice, and one that makes sense is enough.</summary>
public sealed class TwinFile(string path)
{
    private const string CopyExtension = ".copy";

    private readonly StoredFile[] files = [new(path), new(path + CopyExtension)];

    /// <summary>Reads the file or else its copy, and brings the other one up to it.</summary>
    /// <param name="read">Null for a text that makes no sense.</param>
    /// <param name="content">What it made of the first text that does.</param>
    public TwinState Read<T>(Func<string, T?> read, out T? content)
        where T : class
    {
        Half<T>[] halves = [.. files.Select(file => Look(file, read))];
        Half<T>? good = Array.Find(halves, static half => half.Content != null);
        content = good?.Content;
        if (good == null)
        {
            return halves.Any(static half => half.IsHeld) ? TwinState.Held
                : halves.Any(static half => half.Text != null) ? TwinState.Broken
                : TwinState.Missing;
        }

        foreach (Half<T> other in halves.Where(half => !half.IsHeld && half.Text != good.Text))
        {
            if (other is { Text: not null, Content: null })
                other.File.SetAside();
            other.File.Save(good.Text!);
        }

        return TwinState.Found;
    }

    /// <summary>The answer is the file's own: a copy that is missing costs nothing yet.</summary>
    public Task<FileSaveResult> Save(string text, Action<FileSaveResult>? saved = null)
    {
        Task<FileSaveResult> save = files[0].Save(text, saved);
        files[1].Save(text);
        return save;
    }

    /// <summary>Renames both, so that the next save starts afresh and nothing is lost.</summary>
    public void SetAside() => Array.ForEach(files, static file => file.SetAside());

    private static Half<T> Look<T>(StoredFile file, Func<string, T?> read)
        where T : class =>
        file.TryReadText(out string? text)
            ? new Half<T>(file, false, text, text == null ? null : read(text))
            : new Half<T>(file, true, null, null);

    private sealed record Half<T>(StoredFile File, bool IsHeld, string? Text, T? Content)
        where T : class;
}
