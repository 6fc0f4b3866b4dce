/*
 * Supplies the text for whichever document the panel has been set to. RequiresLoading answers from
 * the texts kept so far; failing that, Begin starts a download, and each of its outcomes ends in
 * Finish. Finish keeps what was downloaded, falls back to the built-in copy, and completes the
 * loading only if the panel still waits for that same document.
 */
namespace Solvane.Game.Legal;

/// <summary>Fetches legal documents, each once in a run. The game's own copy stands in when that fails, in the player's language.</summary>
public sealed class LegalContentLoader(LegalPanel legalPanel, IHttpHandler? http) : ContentLoader
{
    /// <summary>
    /// A type that is missing here, such as None, needs no loading and has neither an address nor a
    /// built-in copy.
    /// </summary>
    private static readonly Dictionary<LegalDocumentType, (string Remote, string BuiltIn)> files = new()
    {
        [LegalDocumentType.TermsAndConditions] = ("terms.txt", "qvterms"),
        [LegalDocumentType.Privacy] = ("privacy.txt", "qvprivacy"),
    };

    /// <summary>
    /// Holds downloaded texts only. A built-in copy is not kept, so the next opening tries the
    /// download again.
    /// </summary>
    private readonly Dictionary<LegalDocumentType, string> texts = [];

    public override bool RequiresLoading()
    {
        LegalDocumentType type = legalPanel.GetLegalDocument();
        if (!texts.TryGetValue(type, out string? text))
            return files.ContainsKey(type);
        legalPanel.SetLegalText(text);
        return false;
    }

    protected override void Begin()
    {
        LegalDocumentType type = legalPanel.GetLegalDocument();
        if (GetRemoteUrl(type) is not { } address)
        {
            // Without a configured site there is nothing to download, and Finish goes straight to
            // the built-in copy.
            Finish(type, null);
            return;
        }

        var download = new HttpDownload(http, new HttpRequestData(address), null);
        download.SetOptional();
        download.DownloadCompleted += (_, args) => Finish(type, FileUtils.GetString(args?.Response.Data));
        download.DownloadFailed += (_, _) => Finish(type, null);
        download.Run();
    }

    /// <summary>
    /// Site and file name are joined as they are, so the setting has to bring its own closing
    /// slash.
    /// </summary>
    private static string? GetRemoteUrl(LegalDocumentType type) =>
        DeploymentSettings.Current.LegalDocuments is { } site && files.TryGetValue(type, out var names) ? site + names.Remote : null;

    private static string? ReadBuiltIn(LegalDocumentType type)
    {
        if (!files.TryGetValue(type, out var names))
            return null;
        string file = Path.Combine(Application.ContentFolder, "legal", names.BuiltIn);
        string? language = LanguageContext.Instance.GetLanguageFileContainer(LanguageFileType.Client)?.GetVersionInfo()?.languageCode;
        // With the language code "de" the terms are sought in qvterms_de.txt, and then in
        // qvterms.txt if that yields null.
        return FileUtils.ReadTextFile($"{file}_{language}.txt") ?? FileUtils.ReadTextFile(file + ".txt");
    }

    private void Finish(LegalDocumentType type, string? downloaded)
    {
        // Kept before the check below, so that a download that comes too late still serves the
        // next opening.
        if (downloaded != null)
            texts[type] = downloaded;
        // A window that was closed meanwhile, or shows the other document by now, must not get this one.
        if (!IsAwaited || legalPanel.GetLegalDocument() != type)
            return;
        // An empty text stands in when there is no built-in copy either, so that the loading still
        // completes.
        legalPanel.SetLegalText(downloaded ?? ReadBuiltIn(type) ?? "");
        Complete();
    }
}
