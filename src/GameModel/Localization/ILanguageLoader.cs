namespace Solvane.GameModel.Localization;

/// <summary>Finds the text of a request, has the request parse it, and sets the request's state.</summary>
public interface ILanguageLoader
{
    /// <summary>Returns when the request is loaded or has failed.</summary>
    void LoadLanguage(LanguageLoadRequest request);

    void LoadLanguageAsync(LanguageLoadRequest request);
}
