namespace Solvane.Game.Gallery;

/// <summary>Texts for pages that show real windows without the game around them.</summary>
internal static class SampleTexts
{
    public static void Load()
    {
        string folder = Path.Combine(Application.ContentFolder, "languages");
        LanguageContext.Instance.LanguageLoader = new EngineLanguageLoader(folder, folder);
        LanguageContext.Instance.ChangeLanguage(new LanguageVersionInfo("en-US"));
    }
}
