/*
 * Lists the structures that a plot allows and leads from a card to the build confirmation.
 * SetSlot, and Want if the player was led here, must be called before the panel is enabled,
 * because that is when RebuildList reads city, plot and wish to sort and fill the cards. Later
 * changes of money or bonuses only go through Refresh, which updates the cards in place.
 * TriggerButtonClick hands the chosen type to the shared confirmation window.
 */
namespace Solvane.Game.CityPanels;

/// <summary>What can be built on a plot. What the player was led there for comes first, then what can stand there now.</summary>
public sealed class BuildStructurePanel : WindowPanel, ISlotPanel
{
    private const int CardsInRow = 4;
    private const float OneRowHeight = 560;
    private const float TwoRowsHeight = 936;

    [Wired] private StructurePanel spawnableStructurePanel = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollViewArea = null!;
    [Wired] private EngineerStrip engineerStrip = null!;

    /// <summary>As high as its rows need it.</summary>
    [Wired] private UIRect frame = null!;

    private readonly RowList<StructurePanel, StructureType> listObjects = new();
    private SlotInstance? slotIdentifier;
    private City? city;
    /// <summary>
    /// Kept with its plot, so the wish has no effect when the panel is opened for another one.
    /// </summary>
    private (SlotInstance Slot, StructureType Type)? wanted;

    public BuildStructurePanel()
    {
        // Refresh does not sort again: a card that becomes buildable while the panel is open loses
        // its overlay but keeps its place.
        this.WhenBonusesChange(Refresh);
        this.WhenMoneyChanges(Refresh);
        this.TellTutorials();
    }

    public IReadOnlyList<StructurePanel> Entries => listObjects.Rows;

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Tells for which plot the list will be.</summary>
    public void SetSlot(City city, SlotInstance slot) => (this.city, slotIdentifier) = (city, slot);

    /// <summary>The player is led to a plot to build this there.</summary>
    public void Want(SlotInstance slot, StructureType type) => wanted = (slot, type);

    public StructurePanel? FindStructurePanelByType(StructureType type) =>
        listObjects.Rows.FirstOrDefault(entry => entry.StructureType == type);

    public int GetBuildableStructureCountFromList() => listObjects.Rows.Count(entry => !entry.IsDisabled);

    /// <summary>Opens the confirmation, which also tells what is missing; a kind that the city has enough of only gets a message.</summary>
    public void TriggerButtonClick(StructureType type)
    {
        if (city == null || slotIdentifier == null)
            return;
        // Only the limit stops here; other obstacles go on to the confirmation.
        if (city.IsStructureAllowed(StructureTypeConverter.Get(type)) == StructureValidationResult.StructureLimitReached)
        {
            // Here -1 means that no further level allows another one, so the message says that the
            // maximum is built.
            bool isLast = SharedStructureUtils.GetNextAllowanceLevel(StructureTypeConverter.Get(type)) == -1;
            Notices.Show(
                NotificationBoxStyle.Attention, "build_structure_capacity_reached_title",
                isLast ? "structure_panel_maximum_already_built" : "build_structure_capacity_reached_info");
            return;
        }

        if (UIController.Window<BaseConfirmPanel>() is not { } window || UIController.Part<BuildConfirmController>() is not { } controller)
            return;
        // The controller must be in the window and know city, type and plot before the window is
        // shown.
        window.Controller = controller;
        controller.InitBuild(city, type, 1, slotIdentifier);
        ActivityManager.Show(window, false);
    }

    protected override void HandleEnabled()
    {
        RebuildList();
        scrollViewArea.VerticalNormalizedPosition = 1;
    }

    private void RebuildList()
    {
        if (city == null || slotIdentifier == null)
            return;
        List<string> allowed =
            SharedPlayerUtils.GetInstanceManager()?.StructureCache.GetAllowedStructures(slotIdentifier.GetSlotSubtype()) ?? [];
        // False sorts before true, hence the negations: wanted first, then buildable, then by name
        // in the reader's alphabet. A wanted structure that cannot be built yet still stands
        // before one that can.
        var ordered = allowed
            .OrderBy(subtype => !IsWanted(StructureTypeConverter.Get(subtype)))
            .ThenBy(subtype => !CanBuild(subtype))
            .ThenBy(LanguageContextHelper.GetStructureNameFromMold, StringComparer.CurrentCulture)
            .Select(subtype => StructureTypeConverter.Get(subtype));
        listObjects.Fill(scrollView, spawnableStructurePanel, ordered, (entry, type) => entry.Init(this, city, type, IsWanted(type)));
        // Up to 4 cards get 560, 5 or more get 936. From 9 on the height stays the same, and the
        // rest is reached by scrolling.
        frame.SetSize(Axis.Vertical, listObjects.Rows.Count > CardsInRow ? TwoRowsHeight : OneRowHeight);
        Refresh();
    }

    /// <summary>
    /// Without a wish this is false for all types, since null equals no pair.
    /// </summary>
    private bool IsWanted(StructureType type) => wanted == (slotIdentifier, type);

    private void Refresh()
    {
        if (city == null)
            return;
        foreach (StructurePanel entry in listObjects.Rows)
        {
            entry.Refresh(city);
            // Comes after the card's own refresh and uses the same test as the sorting.
            entry.DisableOverlay(!CanBuild(StructureTypeConverter.Get(entry.StructureType)));
        }

        engineerStrip.Refresh();
    }

    /// <summary>A busy builder is no reason against it: the confirmation offers to speed up.</summary>
    private bool CanBuild(string subtype) => SharedStructureUtils.ValidatePrimaryRequirements(
        city, subtype, slotIdentifier, 1, upgrade: false, validateBuilder: false) == StructureValidationResult.Success;
}
