namespace Solvane.Widgets.Localization;

public static class UILanguageUtils
{
    /// <summary>The languages on offer when the server names none.</summary>
    public static readonly string[] DefaultLanguages = ["de-DE", "es-ES", "ru-RU", "fr-FR", "en-US"];
}
