namespace Solvane.ClientCore.Localization;

/// <summary>
/// Shows a label's fixed text in the player's language, also after the language has changed. What code has written into the label since
/// stays.
/// </summary>
public sealed class TranslateScript : Component
{
    private string? shown;
    private LanguageFile? source;

    public TranslateScript() => this.WhenLanguageChanges(Translate);

    /// <summary>The language key, without marker and prefix.</summary>
    [Wired] public string TranslateName { get; set; } = "";

    /// <summary>The text as the template has it.</summary>
    [Wired] public string DefaultValue { get; set; } = "";

    /// <summary>Lets templates translate every label that names a key. Called once, before the first template is read.</summary>
    public static void Register() => Templates.ReadKeys<Label, TranslateScript>((script, key, written) =>
        (script.TranslateName, script.DefaultValue) = (key, written));

    protected override void HandleEnabled() => Translate();

    private void Translate()
    {
        if (source == WindowText.Source || Object.Get<Label>() is not { } label || label.Text != (shown ?? DefaultValue))
            return;
        source = WindowText.Source;
        label.Text = shown = WindowText.Of(TranslateName, DefaultValue);
    }
}
