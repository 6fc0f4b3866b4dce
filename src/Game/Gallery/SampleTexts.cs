namespace Solvane.Game.Gallery;

/// <summary>Texts for pages that show real windows without the game around them.</summary>
internal static class SampleTexts
{
    public static void Load()
    {
        string folder = Path.Combine(Application.ContentFolder, "languages");
        LanguageContext.Instance.LanguageLoader = new EngineLanguageLoader(folder, folder);
        foreach (LanguageFileType family in new[] { LanguageFileType.ClientInit, LanguageFileType.Client, LanguageFileType.Server })
            LanguageContext.Instance.LoadLanguageFile(new LanguageLoadRequest(family, new LanguageVersionInfo("en-US", 0), allowFallback: true));
    }
}
