/*
 * Replaces the option texts of a drop-down with those of the loaded language, by pairing each
 * option with the key at the same position in TranslateNames. Translate runs on enabling and on
 * each language change, and does its work once per language file.
 */
namespace Solvane.ClientCore.Localization;

/// <summary>Shows the options of a drop-down in the player's language, also after the language has changed.</summary>
public sealed class TranslateScriptDropdown : Component
{
    private string[]? written;
    private LanguageFile? source;

    public TranslateScriptDropdown() => this.WhenLanguageChanges(Translate);

    /// <summary>The language keys of the options, in their order.</summary>
    [Wired] public List<string> TranslateNames { get; set; } = [];

    protected override void HandleEnabled() => Translate();

    private void Translate()
    {
        // While no language file is there, source and Source are both null, so the template's
        // texts stay. Without a Dropdown, source is not set, and a later call tries again.
        if (source == WindowText.Source || Object.Get<Dropdown>() is not { } dropdown)
            return;
        source = WindowText.Source;
        // Taken once, before the first translation overwrites the options. Later languages then
        // fall back to the template's text, not to the previous translation.
        written ??= [.. dropdown.Options.Select(option => option.Text)];

        for (var index = 0; index < written.Length && index < dropdown.Options.Count; index++)
        {
            if (index < TranslateNames.Count)
                dropdown.Options[index] = dropdown.Options[index] with { Text = WindowText.Of(TranslateNames[index], written[index]) };
            else
                FrameworkLogger.Error($"Index was out of bounds for dropdown: {Object.Name}, index: {index}");
        }

        // The caption holds its own copy of the selected text, so it has to follow. An index
        // outside the options, such as -1, leaves it as it is.
        if (dropdown.Caption != null && dropdown.Index >= 0 && dropdown.Index < dropdown.Options.Count)
            dropdown.Caption.Text = dropdown.Options[dropdown.Index].Text;
    }
}
