namespace Solvane.Game.Tests;

/// <summary>
/// The texts that come with the game. <see cref="TestGame"/> takes them away again when it ends; whoever loads them without it, or opens
/// a page of the gallery that does, calls <see cref="Unload"/>.
/// </summary>
internal static class ShippedTexts
{
    public static TheoryData<string> Languages => [.. UILanguageUtils.DefaultLanguages];

    public static void Load(string language)
    {
        string folder = Path.Combine(Repository.Content, "languages");
        LanguageContext.Instance.LanguageLoader = new EngineLanguageLoader(folder, folder);
        Assert.True(LanguageContext.Instance.ChangeLanguage(new LanguageVersionInfo(language)));
    }

    public static void Unload()
    {
        LanguageContext.Instance.UnloadLanguages();
        // What comes in the player's language would still come in the last one.
        LanguageContext.Instance.GetLanguageFileContainer(LanguageFileType.Client)!.SetVersionInfo(null);
        LanguageContext.Instance.LanguageLoader = null;
    }
}
