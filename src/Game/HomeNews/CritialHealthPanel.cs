namespace Solvane.Game.HomeNews;

/// <summary>Warns that the city is about to fall. The player can act at once: it holds nothing back.</summary>
[LanguageKeys]
public sealed class CritialHealthPanel : WindowPanel
{
    private const string MessageKey = "attack_report_critical_health";

    [Wired] private Label message = null!;

    private Func<float>? health;

    /// <summary>It may be hit again, and mends.</summary>
    public CritialHealthPanel() => this.Follow(hub => hub.CityEvent, ShowHealth);

    public override bool BlockInput => false;

    public override bool DisableBlur => true;

    /// <param name="getHealth">In percent.</param>
    public void Init(Func<float> getHealth)
    {
        health = getHealth;
        ShowHealth();
    }

    private void ShowHealth() => message.Text = LanguageContext.GetText(MessageKey, health?.Invoke());
}
