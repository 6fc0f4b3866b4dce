namespace Solvane.GameModel.Localization;

/// <summary>
/// One request to load one family of texts.
/// A loader works on it from any thread; the context answers on the main thread.
/// </summary>
public sealed class LanguageLoadRequest(LanguageFileType fileType, LanguageVersionInfo versionInfo, bool allowFallback)
{
    private volatile LanguageFileState state;
    private volatile LanguageVersionInfo languageVersionInfo = versionInfo;
    private volatile LanguageFile? parsedFile;
    private LanguageFileContainer? languageFileContainer;
    private LanguageFileLocationType locationType;
    private bool asyncRequest;

    /// <summary>Each change of the state, with the request as sender.</summary>
    public event EventHandler? OnFileStateChanged;

    /// <summary>The version as it was asked for, also when another language had to stand in.</summary>
    public LanguageVersionInfo OriginalVersionInfo { get; } = versionInfo;

    /// <summary>What a successful load has read, to be published by the context.</summary>
    internal LanguageFile? ParsedFile => parsedFile;

    public LanguageFileType GetFileType() => fileType;

    public bool IsFallbackAllowed() => allowFallback;

    public LanguageFileState GetState() => state;

    public void SetState(LanguageFileState newState)
    {
        state = newState;
        MessageHandler.InvokeSafe(ref OnFileStateChanged, this);
    }

    public LanguageVersionInfo GetVersionInformation() => languageVersionInfo;

    public void SetVersionInformation(LanguageVersionInfo info) => languageVersionInfo = info;

    public LanguageFileContainer? GetLanguageFileContainer() => languageFileContainer;

    public void SetLanguageFileContainer(LanguageFileContainer? container) => languageFileContainer = container;

    public void SetLanguageFileLocationType(LanguageFileLocationType location) => locationType = location;

    public bool IsAsyncRequest() => asyncRequest;

    public void SetAsyncRequest(bool isAsync) => asyncRequest = isAsync;

    /// <summary>The name of the family's file, without its extension, in the place that the request looks at.</summary>
    public string GetFileName(LanguageVersionInfo info) => (fileType, locationType) switch
    {
        (LanguageFileType.ClientInit, _) =>
            GetFileNameWithPrefix(LanguageUtils.ClientFilenamePrefix + LanguageUtils.InitLanguagePrefix, info),
        (LanguageFileType.Client, LanguageFileLocationType.Remote) => GetFileNameWithPrefix("", info) + "_client",
        (LanguageFileType.Client, _) => GetFileNameWithPrefix(LanguageUtils.ClientFilenamePrefix, info),
        _ => GetFileNameWithPrefix("", info),
    };

    /// <summary>Codes come from the server and from files, so one that is no language code never gets into a path.</summary>
    public static string GetFileNameWithPrefix(string prefix, LanguageVersionInfo info) =>
        prefix + (LanguageUtils.ValidateLanguageCode(info.languageCode)
            ? info.languageCode
            : LanguageContext.Instance.GetDefaultLanguageCode());

    /// <summary>Reads the text, which completes the request; false for one without a single entry, so that another may be tried.</summary>
    /// <param name="text">The file.</param>
    /// <param name="spare">Another version of the file, for texts that it lacks.</param>
    public bool ParseFile(string? text, string? spare = null)
    {
        parsedFile = languageFileContainer!.ParseFile(this, text, spare);
        if (parsedFile == null)
            return false;
        SetState(LanguageFileState.Loaded);
        return true;
    }
}
