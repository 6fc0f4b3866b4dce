/*
 * Shows one structure with its values and running work, and keeps them up to date. SetSlot only
 * stores what to show; drawing happens in PopulateInfoPanel, which Refresh calls when the window
 * is enabled and at each event that the constructor subscribes to. The rows come from
 * BuildingInfoLines and the timer from BuildingStateLines.
 */
namespace Solvane.Game.CityPanels;

/// <summary>What a structure does: its description, and the values of its kind.</summary>
public sealed class BuildingInfoPanel : WindowPanel, ISlotPanel
{
    [Wired] private Label buildingName = null!;
    [Wired] private Label currentLevel = null!;
    [Wired] private Image buildingImage = null!;
    [Wired] private Label buildingDescription = null!;
    [Wired] private Button upgradeButton = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private BuildingInfoRow rowTemplate = null!;
    [Wired] private ExpandedTimerComponentPanel currentWork = null!;

    private readonly RowList<BuildingInfoRow, BuildingInfoLine> rows = new();
    private City? city;
    private SlotInstance? slotIdentifier;
    private Structure? shown;

    public BuildingInfoPanel()
    {
        this.WhenTroopsChange(Refresh);
        this.WhenBonusesChange(Refresh);
        this.EachMinute(Refresh);
        this.Follow(hub => hub.CollectEvent, Refresh);
        // Passed as a function because shown is still null here and changes with each slot.
        this.CloseWithStructure(() => shown);
    }

    public IReadOnlyList<BuildingInfoRow> Rows => rows.Rows;

    /// <summary>
    /// If the slot yields no structure, shown is null and Refresh leaves the labels as they are.
    /// </summary>
    public void SetSlot(City city, SlotInstance slot) => (this.city, slotIdentifier, shown) = (city, slot, city.GetStructureBySlot(slot));

    /// <summary>Also when the player comes back from another window: time has gone on, and the structure may have grown.</summary>
    protected override void HandleEnabled() => Refresh();

    /// <summary>
    /// Also replaces shown, so later refreshes stay with this structure. The city and slot that
    /// Upgrade needs are set by SetSlot alone.
    /// </summary>
    public void PopulateInfoPanel(Structure structure)
    {
        shown = structure;
        buildingName.Text = LanguageContext.GetServerLanguageEntry(structure.Name) ?? "";
        currentLevel.Text = LanguageContext.GetText("building_info_current_level", structure.Level, structure.GetMaxLevel());
        buildingDescription.Text = GameScene.GetStructureLongDescription(structure.GetStructureType()) ?? "";
        buildingImage.Sprite = StructurePictures.Find(structure);
        upgradeButton.Object.SetActive(structure.Level < structure.GetMaxLevel());
        rows.Fill(scrollView, rowTemplate, BuildingInfoLines.Of(structure), (row, line) => row.Init(line));
        GameTimer? work = BuildingStateLines.FindWork(structure);
        currentWork.Object.SetActive(work != null);
        if (work != null)
            currentWork.Init(work);
    }

    private void Refresh()
    {
        if (shown != null)
            PopulateInfoPanel(shown);
    }

    private void ShowLevels()
    {
        // The local variable ties the function to this structure even if shown changes later,
        // while the level is read when the function runs.
        if (shown is { } structure)
            ExtendedInfoPanel.Open(() => StructureLevelGrids.Of(structure.subtype, structure.Level));
    }

    private void Upgrade()
    {
        if (city == null || slotIdentifier == null)
            return;
        UIController.Show<BaseConfirmPanel>(window => window.SetSlot(city, slotIdentifier));
    }
}
