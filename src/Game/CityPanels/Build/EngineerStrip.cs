/*
 * Refresh looks for a free builder and, when there is none, shows the structure being upgraded
 * with its remaining time. The structure it finds is kept, because the speed-up button acts on it
 * later.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Tells whether a builder is free, and otherwise what keeps them busy, with a button to be done sooner.</summary>
public sealed class EngineerStrip : Component
{
    [Wired] private Image engineerStatusIcon = null!;
    [Wired] private Label engineerStatusText = null!;
    [Wired] private UIRect expandedPanel = null!;
    [Wired] private Label buildingName = null!;
    [Wired] private Label timeText = null!;
    [Wired] private Slider buildingProgressSlider = null!;
    [Wired] private Sprite? engineerAvailableIcon;
    [Wired] private Sprite? engineerBusyIcon;

    private readonly Countdown countdown;
    private Structure? structure;

    public EngineerStrip() => countdown = new Countdown(this);

    public void Refresh()
    {
        bool isFree = SharedStructureUtils.HasBuilderAvailable(0);
        engineerStatusIcon.Sprite = isFree ? engineerAvailableIcon : engineerBusyIcon;
        engineerStatusText.Text = LanguageContext.GetText(isFree ? "engineer_available" : "engineer_busy");
        structure = isFree ? null : StructureUtils.GetCurrentlyUpgradingBuilding();
        // With no builder free there may still be no upgrading structure to show; the panel then
        // stays closed and the countdown stops, just as when a builder is free.
        expandedPanel.Object.SetActive(structure != null);
        if (structure == null)
        {
            countdown.Stop();
            return;
        }

        buildingName.Text = LanguageContext.GetServerLanguageEntry(structure.Name) ?? "";
        countdown.Start(structure.GetUpgradeTimeRemaining, structure.GetUpgradeDuration, timeText, buildingProgressSlider);
    }

    private void ShowSpeedupPanel()
    {
        // The upgrade may have ended since the last Refresh, so it is checked again at the click.
        // Without a structure the comparison is false and nothing opens.
        if (structure?.IsUpgrading() == true)
            SpeedUpPanel.Open(structure);
    }
}
