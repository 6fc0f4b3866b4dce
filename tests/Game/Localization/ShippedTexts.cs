namespace Solvane.Game.Tests;

/// <summary>The texts that come with the game. <see cref="TestGame"/> takes them away again when it ends.</summary>
internal static class ShippedTexts
{
    public static TheoryData<string> Languages => [.. UILanguageUtils.DefaultLanguages];

    public static void Load(string language)
    {
        string folder = Path.Combine(Repository.Content, "languages");
        LanguageContext.Instance.LanguageLoader = new EngineLanguageLoader(folder, folder);
        Assert.True(LanguageContext.Instance.ChangeLanguage(new LanguageVersionInfo(language)));
    }
}
