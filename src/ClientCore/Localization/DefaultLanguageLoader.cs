namespace Solvane.ClientCore.Localization;

/// <summary>Looks for each file in one folder and then in another, and takes the default language when neither has it.</summary>
public class DefaultLanguageLoader(string? primaryPath, string? secondaryPath) : ILanguageLoader
{
    public virtual void LoadLanguage(LanguageLoadRequest request)
    {
        if (!LoadLanguageFile(request) && !LoadDefaultLanguageFile(request))
            request.SetState(LanguageFileState.Failed);
    }

    public virtual void LoadLanguageAsync(LanguageLoadRequest request) => LoadLanguage(request);

    /// <summary>Reads and parses the request's file; false when no folder has a text for it.</summary>
    protected bool LoadLanguageFile(LanguageLoadRequest request)
    {
        var name = request.GetFileName(request.GetVersionInformation());
        return Parse(request, LoadPrimaryFile(name)) || Parse(request, LoadSecondaryFile(name));
    }

    protected bool LoadDefaultLanguageFile(LanguageLoadRequest request)
    {
        request.SetVersionInformation(LanguageContext.Instance.GetDefaultVersionInfo());
        return LoadLanguageFile(request);
    }

    protected string? LoadPrimaryFile(string name) => ReadFile(primaryPath, name);

    protected string? LoadSecondaryFile(string name) => ReadFile(secondaryPath, name);

    /// <summary>False when the text is missing or broken.</summary>
    protected static bool Parse(LanguageLoadRequest request, string? text, string? spare = null) =>
        !string.IsNullOrEmpty(text) && request.ParseFile(text, spare);

    private static string? ReadFile(string? folder, string name) =>
        folder == null ? null : FileUtils.ReadTextFile(Path.Combine(folder, name + ".json"));
}
