/*
 * Shows the name, level and remaining upgrade time of the structure in one slot. Init picks the
 * structure, and Refresh writes the labels and starts the countdown; it runs again on enabling, on
 * a change of language and on events of that same structure.
 */
namespace Solvane.Game.CityScene;

/// <summary>How far the construction of a structure has come.</summary>
public sealed class BuildingProgressPanel : StructureWorldPanel
{
    [Wired] private Label buildingNameText = null!;
    [Wired] private Label buildingLevelText = null!;
    [Wired] private Label timerText = null!;
    [Wired] private Slider progressSlider = null!;

    private readonly Countdown countdown;

    public BuildingProgressPanel()
    {
        countdown = new Countdown(this);
        this.Listen(hub => hub.StructureEvent, (_, args) =>
        {
            if (IsInProgressStructure(args.Structure))
                Refresh();
        });
        this.WhenLanguageChanges(Refresh);
    }

    public void Init(SlotInstance slot)
    {
        SetStructure(Player.GetCurrentHome()?.GetStructureBySlot(slot));
        Refresh();
    }

    /// <summary>
    /// Compares identity, so an equal-looking structure does not match, and null never does, even
    /// while the panel has no structure.
    /// </summary>
    public bool IsInProgressStructure(Structure? structure) => structure != null && ReferenceEquals(structure, GetStructure());

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        // Enabling or a change of language can lead here before Init has found a structure; the
        // labels then stay as they are.
        if (GetStructure() is not { } structure)
            return;
        buildingNameText.Text = LanguageContext.GetServerLanguageEntry(structure.Name) ?? "";
        buildingLevelText.Text = StructureTexts.LevelOf(structure);
        countdown.Start(structure.GetUpgradeTimeRemaining, structure.GetUpgradeDuration, timerText, progressSlider);
    }
}
