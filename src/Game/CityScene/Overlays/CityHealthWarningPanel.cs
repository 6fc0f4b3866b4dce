/*
 * Shows the home city's health in percent and writes it anew on city events, on a change of
 * language and on enabling. IsCritical is static and uses the same percentage, so it can be asked
 * without a panel.
 */
namespace Solvane.Game.CityScene;

/// <summary>Warns that the city is nearly destroyed.</summary>
public sealed class CityHealthWarningPanel : StructureWorldPanel
{
    [Wired] private Label buildingNameText = null!;
    [Wired] private Label cityHealthText = null!;

    public CityHealthWarningPanel()
    {
        this.Follow(hub => hub.CityEvent, UpdatePanel);
        this.WhenLanguageChanges(UpdatePanel);
    }

    /// <summary>
    /// Health exactly at the limit is not critical, nor is a missing city or one with a MaxHealth
    /// of 0, since both count as 100 percent.
    /// </summary>
    public static bool IsCritical() => GetHealthPercent() < City.CityCriticalHealthPercent;

    protected override void HandleEnabled() => UpdatePanel();

    public void UpdatePanel()
    {
        buildingNameText.Text = LanguageContextHelper.GetStructureNameFromMold(StructureType.Headquarters) ?? "";
        cityHealthText.Text =
            LanguageContext.GetText("attack_report_critical_health_world", GetHealthPercent());
    }

    /// <summary>Percent of the home city's health; 100 without a city.</summary>
    private static float GetHealthPercent() =>
        Player.GetCurrentHome() is { MaxHealth: > 0 } city ? (float)city.Health / city.MaxHealth * 100 : 100;
}
