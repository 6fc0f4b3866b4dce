namespace Solvane.Game.HomeNews;

/// <summary>Warns that the city is about to fall. The player can act at once: it holds nothing back.</summary>
[LanguageKeys]
public sealed class CritialHealthPanel : WindowPanel
{
    private const string MessageKey = "attack_report_critical_health";

    [Wired] private Label message = null!;

    public override bool BlockInput => false;

    public override bool DisableBlur => true;

    /// <param name="health">In percent.</param>
    public void Init(float health) => message.Text = LanguageContext.GetText(MessageKey, health);
}
