namespace Solvane.Tests;

/// <summary>Loads these texts as the client's and the documents' language until it is disposed.</summary>
public sealed class LoadedTexts : IDisposable
{
    public LoadedTexts(params (string Key, string Text)[] texts)
    {
        var file = new LanguageFile();
        foreach (var (key, text) in texts)
            file.Add(key, text);
        LanguageContext.Instance.SetLanguageFile(file, LanguageFileType.Client);
        LanguageContext.Instance.SetLanguageFile(file, LanguageFileType.Server);
    }

    /// <summary>Script texts that are their own keys.</summary>
    public static LoadedTexts Echo(params string[] keys) => new([.. keys.Select(key => ("~script_" + key, key))]);

    public void Dispose() => LanguageContext.Instance.UnloadLanguages();
}
