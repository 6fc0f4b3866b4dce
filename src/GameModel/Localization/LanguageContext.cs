using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Solvane.GameModel.Localization;

/// <summary>
/// Owns the loaded language files and answers every text by its key. Texts are never copied or kept by their users,
/// so a newly loaded language shows at the next look.
/// </summary>
public sealed class LanguageContext
{
    private readonly List<LanguageLoadRequest> languageLoadRequests = new(3);
    private LanguageFileContainer clientTexts = new(LanguageFileType.Client);
    private LanguageFileContainer serverTexts = new(LanguageFileType.Server);
    private string defaultLanguageCode = "en-US";

    /// <summary>A file was published; it is the sender.</summary>
    public event EventHandler? ReloadLanguage;

    /// <summary>A request succeeded; it is the sender.</summary>
    public event EventHandler? OnLanguageRequestSuccess;

    /// <summary>A request failed for good; it is the sender.</summary>
    public event EventHandler? OnLanguageRequestFailure;

    public static LanguageContext Instance { get; } = new();

    public ILanguageLoader? LanguageLoader { get; set; }

    /// <summary>A text that the client's code shows.</summary>
    [return: NotNullIfNotNull(nameof(defaultText))]
    public static string? GetScriptLanguageEntry(string? key, string? defaultText = null) =>
        GetClientLanguageEntry(key, LanguageUtils.ScriptLanguagePrefix) ?? defaultText;

    /// <summary>A text that the client's code shows, with its places filled; empty while there is none.</summary>
    public static string GetText(string key, params object?[] arguments)
    {
        string text = GetScriptLanguageEntry(key, "");
        return arguments.Length == 0 || text.Length == 0 ? text : StringUtils.SafeFormat(text, Array.ConvertAll(arguments, SetApart));
    }

    /// <summary>A fixed text of a window.</summary>
    [return: NotNullIfNotNull(nameof(defaultText))]
    public static string? GetGuiLanguageEntry(string? key, string? defaultText = null) =>
        GetClientLanguageEntry(key, LanguageUtils.GuiLanguagePrefix) ?? defaultText;

    public static string? GetClientLanguageEntry(string? key, string prefix) => Instance.clientTexts.Get(ConvertLanguageKey(key, prefix));

    /// <summary>A text that a document names, by the document's own key.</summary>
    public static string? GetServerLanguageEntry(string? key) => Instance.serverTexts.Get(key);

    /// <summary>The key as the files store it, whether or not it comes with its marker and prefix.</summary>
    public static string? ConvertLanguageKey(string? key, string prefix)
    {
        if (string.IsNullOrEmpty(key))
            return null;
        var name = LanguageUtils.StripLanguagePrefix(key);
        return LanguageUtils.LanguageStringIdentifier + (name.StartsWith(prefix, StringComparison.Ordinal) ? name : prefix + name);
    }

    /// <summary>Loads a family before it returns; false when that failed.</summary>
    public bool LoadLanguageFile(LanguageLoadRequest request)
    {
        if (!CanLoad(request))
            return false;
        if (IsAnsweredAtOnce(request))
            return true;

        LanguageLoader.LoadLanguage(request);
        if (request.ParsedFile == null)
        {
            MessageHandler.InvokeSafe(ref OnLanguageRequestFailure, request);
            return false;
        }

        Publish(request);
        return true;
    }

    /// <summary>Starts to load a family; the events tell how it ended. A newer request of the same family replaces an older one.</summary>
    public bool LoadLanguageFileAsync(LanguageLoadRequest request)
    {
        if (!CanLoad(request))
            return false;
        if (IsAnsweredAtOnce(request))
            return true;

        if (GetExistingRequest(request.GetFileType()) is { } replaced)
            Forget(replaced);
        request.SetAsyncRequest(true);
        languageLoadRequests.Add(request);
        request.SetState(LanguageFileState.Loading);
        request.OnFileStateChanged += OnRequestStateChanged;
        LanguageLoader.LoadLanguageAsync(request);
        return true;
    }

    /// <summary>Changes all texts to another language at once; false, and nothing has changed, when one of its files is missing.</summary>
    public bool ChangeLanguage(LanguageVersionInfo language)
    {
        var client = new LanguageFileContainer(LanguageFileType.Client);
        var server = new LanguageFileContainer(LanguageFileType.Server);
        if (!Fill(client, LanguageFileType.ClientInit) || !Fill(client, LanguageFileType.Client) || !Fill(server, LanguageFileType.Server))
            return false;
        ClearLoadRequests();
        (clientTexts, serverTexts) = (client, server);
        WriteNumbersAs(client.GetLanguageFile());
        OnLanguageChanged(client.GetLanguageFile());
        return true;

        bool Fill(LanguageFileContainer texts, LanguageFileType family)
        {
            var request = new LanguageLoadRequest(family, language, allowFallback: false);
            request.SetLanguageFileContainer(texts);
            LanguageLoader?.LoadLanguage(request);
            texts.SetVersionInfo(language);
            texts.SetLanguageFile(request.ParsedFile, family);
            return texts.IsLoaded();
        }
    }

    public void ClearLoadRequests()
    {
        foreach (var request in languageLoadRequests.ToArray())
            Forget(request);
    }

    public void UnloadLanguages()
    {
        clientTexts.Clear();
        serverTexts.Clear();
    }

    public LanguageFileContainer? GetLanguageFileContainer(LanguageFileType family) => family switch
    {
        LanguageFileType.ClientInit or LanguageFileType.Client => clientTexts,
        LanguageFileType.Server => serverTexts,
        _ => null,
    };

    /// <summary>Publishes a file: from now on lookups answer from it.</summary>
    public void SetLanguageFile(LanguageFile? file, LanguageFileType family)
    {
        if (GetLanguageFileContainer(family) is { } container)
            container.SetLanguageFile(file, family);
        else
            FrameworkLogger.Error("Container missing for: " + family);
        if (family != LanguageFileType.Server)
            WriteNumbersAs(file);
        OnLanguageChanged(file);
    }

    public void OnLanguageChanged(LanguageFile? file) => MessageHandler.InvokeSafe(ref ReloadLanguage, file);

    public bool HasClientLanguageLoaded() => clientTexts.GetState() == LanguageContainerState.Loaded;

    public bool HasInitLanguageLoaded() => clientTexts.GetState() == LanguageContainerState.InitLanguage;

    public string GetDefaultLanguageCode() => defaultLanguageCode;

    public void SetDefaultLanguageCode(string code) => defaultLanguageCode = code;

    public LanguageVersionInfo GetDefaultVersionInfo() => new(defaultLanguageCode);

    /// <summary>The pending request of a family.</summary>
    public LanguageLoadRequest? GetExistingRequest(LanguageFileType family) =>
        languageLoadRequests.Find(request => request.GetFileType() == family);

    /// <summary>Removes every handler of the three events.</summary>
    public void Reset() => ReloadLanguage = OnLanguageRequestSuccess = OnLanguageRequestFailure = null;

    /// <summary>Names from right to left must not take the numbers of our sentence along.</summary>
    private static object? SetApart(object? argument) =>
        argument is null or IFormattable ? argument : StringUtils.Isolate(argument.ToString() ?? "");

    /// <summary>Numbers and dates follow the language of the texts around them, not the device.</summary>
    private static void WriteNumbersAs(LanguageFile? texts)
    {
        if (LanguageUtils.ValidateLanguageCode(texts?.LanguageCode))
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(texts!.LanguageCode);
    }

    [MemberNotNullWhen(true, nameof(LanguageLoader))]
    private bool CanLoad(LanguageLoadRequest request)
    {
        if (LanguageLoader == null)
        {
            FrameworkLogger.Error("Unable to load language as no Language Loader is set.");
            return false;
        }

        request.SetLanguageFileContainer(GetLanguageFileContainer(request.GetFileType()));
        return true;
    }

    private bool IsAnsweredAtOnce(LanguageLoadRequest request)
    {
        if (request.GetLanguageFileContainer()?.IsLoaded(request) != true)
            return false;
        request.SetState(LanguageFileState.Loaded);
        MessageHandler.InvokeSafe(ref OnLanguageRequestSuccess, request);
        return true;
    }

    /// <summary>Runs on the main thread, a frame after the change; by then the state may have moved on.</summary>
    private void OnRequestStateChanged(object? sender, EventArgs args)
    {
        if (sender is not LanguageLoadRequest request || !languageLoadRequests.Contains(request))
            return;

        switch (request.GetState())
        {
            case LanguageFileState.Loaded:
                languageLoadRequests.Remove(request);
                Publish(request);
                break;

            case LanguageFileState.Failed when request.IsFallbackAllowed() && request.GetVersionInformation() != GetDefaultVersionInfo():
                request.SetVersionInformation(GetDefaultVersionInfo());
                request.SetState(LanguageFileState.Loading);
                LanguageLoader!.LoadLanguageAsync(request);
                break;

            case LanguageFileState.Failed or LanguageFileState.Cancelled:
                languageLoadRequests.Remove(request);
                MessageHandler.InvokeSafe(ref OnLanguageRequestFailure, request);
                var fileName = request.GetFileName(request.GetVersionInformation());
                FrameworkLogger.Warning($"Unable to load language file: {fileName} - {request.GetFileType()}");
                break;
        }
    }

    private void Publish(LanguageLoadRequest request)
    {
        request.GetLanguageFileContainer()!.SetVersionInfo(request.OriginalVersionInfo);
        SetLanguageFile(request.ParsedFile, request.GetFileType());
        MessageHandler.InvokeSafe(ref OnLanguageRequestSuccess, request);
    }

    private void Forget(LanguageLoadRequest request)
    {
        languageLoadRequests.Remove(request);
        request.OnFileStateChanged -= OnRequestStateChanged;
        if (request.GetState() != LanguageFileState.Cancelled)
            request.SetState(LanguageFileState.Cancelled);
    }
}
