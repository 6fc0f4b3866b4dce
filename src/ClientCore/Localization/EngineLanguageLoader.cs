namespace Solvane.ClientCore.Localization;

/// <summary>
/// Finds the game's language files: those that came with the program and those that the content update has downloaded.
/// Documents' texts are only ever downloaded.
/// </summary>
public sealed class EngineLanguageLoader(string builtInPath, string persistentDataPath)
    : DefaultLanguageLoader(persistentDataPath, builtInPath)
{
    private ClientLanguageLoadType languageLoadType;

    /// <summary>Where client files are looked for, and in which order.</summary>
    public void SetClientLanguageLoadType(ClientLanguageLoadType loadType) => languageLoadType = loadType;

    public override void LoadLanguage(LanguageLoadRequest request)
    {
        try
        {
            if (!Load(request))
                request.SetState(LanguageFileState.Failed);
        }
        catch (Exception exception)
        {
            FrameworkLogger.Exception(exception);
            request.SetState(LanguageFileState.Failed);
        }
    }

    public override void LoadLanguageAsync(LanguageLoadRequest request)
    {
        if (request.GetVersionInformation().languageCode == null)
        {
            FrameworkLogger.Error("Missing context or language code");
            request.SetState(LanguageFileState.Failed);
            return;
        }

        ThreadPool.QueueUserWorkItem(LoadLanguage, request, preferLocal: false);
    }

    private bool Load(LanguageLoadRequest request)
    {
        switch (request.GetFileType())
        {
            case LanguageFileType.ClientInit:
                return LoadLanguageFile(request) || (request.IsFallbackAllowed() && LoadDefaultLanguageFile(request));
            case LanguageFileType.Client:
                return LoadClientFile(request);
            case LanguageFileType.Server:
                return LoadDownloaded(request, allowFallback: request.IsFallbackAllowed() && !request.IsAsyncRequest());
            default:
                FrameworkLogger.Error("Language file handling is missing: " + request.GetFileType());
                return false;
        }
    }

    private bool LoadClientFile(LanguageLoadRequest request) => languageLoadType switch
    {
        ClientLanguageLoadType.LoadFromLocalOnly => LoadBuiltIn(request),
        ClientLanguageLoadType.LoadFromRemoteOnly => LoadDownloaded(request, request.IsFallbackAllowed()),
        ClientLanguageLoadType.LoadFromLocalThenRemote => LoadBuiltIn(request) || LoadDownloaded(request, request.IsFallbackAllowed()),
        _ => LoadDownloaded(request, request.IsFallbackAllowed()) || LoadBuiltIn(request),
    };

    private bool LoadBuiltIn(LanguageLoadRequest request)
    {
        request.SetLanguageFileLocationType(LanguageFileLocationType.Local);
        return Parse(request, LoadSecondaryFile(NameOf(request)));
    }

    /// <summary>With the fallback, what is tried after this is tried in the default language.</summary>
    private bool LoadDownloaded(LanguageLoadRequest request, bool allowFallback)
    {
        if (ParseDownloaded(request))
            return true;
        if (!allowFallback)
            return false;
        request.SetVersionInformation(LanguageContext.Instance.GetDefaultVersionInfo());
        return ParseDownloaded(request);
    }

    /// <summary>An older server knows no texts for what is new in this program, which would be blank: its own stand in.</summary>
    private bool ParseDownloaded(LanguageLoadRequest request)
    {
        request.SetLanguageFileLocationType(LanguageFileLocationType.Local);
        string? builtIn = request.GetFileType() == LanguageFileType.Client ? LoadSecondaryFile(NameOf(request)) : null;
        request.SetLanguageFileLocationType(LanguageFileLocationType.Remote);
        return Parse(request, LoadPrimaryFile(NameOf(request)), builtIn);
    }

    private static string NameOf(LanguageLoadRequest request) => request.GetFileName(request.GetVersionInformation());
}
