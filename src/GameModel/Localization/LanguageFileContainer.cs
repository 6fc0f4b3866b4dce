namespace Solvane.GameModel.Localization;

/// <summary>The slot of one family. Client-init and client texts share one: the client's come on top.</summary>
public sealed class LanguageFileContainer(LanguageFileType fileType)
{
    private volatile LanguageFile? languageFile;
    private volatile LanguageContainerState state;
    private LanguageVersionInfo? version;

    public LanguageFile? GetLanguageFile() => languageFile;

    public LanguageContainerState GetState() => state;

    public LanguageVersionInfo? GetVersionInfo() => version;

    public void SetVersionInfo(LanguageVersionInfo? info) => version = info;

    public void SetLanguageFile(LanguageFile? file, LanguageFileType family)
    {
        languageFile = file;
        state = file == null ? LanguageContainerState.Unloaded
            : family == LanguageFileType.ClientInit ? LanguageContainerState.InitLanguage
            : LanguageContainerState.Loaded;
    }

    public bool IsLoaded() => languageFile != null;

    /// <summary>Whether the slot already holds what the request asks for.</summary>
    public bool IsLoaded(LanguageLoadRequest request) => state switch
    {
        LanguageContainerState.InitLanguage => request.GetFileType() == LanguageFileType.ClientInit && IsSameVersion(request),
        LanguageContainerState.Loaded => IsSameVersion(request),
        _ => false,
    };

    /// <summary>Drops the texts; the version stays as a memory of what was loaded.</summary>
    public void Clear() => SetLanguageFile(null, fileType);

    public string? Get(string? key) => languageFile?.Get(key);

    /// <summary>
    /// Reads a text into a new file, which holds what the slot would hold with it; null when there is nothing to read. The slot itself
    /// changes only when the file is published, so lookups go on undisturbed and a cancelled request leaves no trace.
    /// </summary>
    /// <param name="request">Asks for the text.</param>
    /// <param name="text">The file.</param>
    /// <param name="spare">Another version of the file, for texts that it lacks.</param>
    public LanguageFile? ParseFile(LanguageLoadRequest request, string? text, string? spare = null)
    {
        var code = request.GetVersionInformation().languageCode;
        var read = new LanguageFile();
        read.SetLanguageCode(code);
        read.ParseFast(text, clearEntries: false);
        if (read.IsEmpty())
            return null;
        if (spare != null && spare != text)
            read.AddMissing(spare);
        if (request.GetFileType() != LanguageFileType.Client || languageFile is not { } current)
            return read;

        var merged = current.Copy();
        merged.SetLanguageCode(code);
        // A client text never replaces a client-init text, but a newer client file replaces an older one.
        merged.SetDuplicateChecking(state == LanguageContainerState.InitLanguage);
        foreach (var (key, value) in read.Entries)
            merged.Add(key, value);
        return merged;
    }

    private bool IsSameVersion(LanguageLoadRequest request) => version != null && version == request.GetVersionInformation();
}
