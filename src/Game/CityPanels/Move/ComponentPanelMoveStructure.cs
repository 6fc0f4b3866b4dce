/*
 * Draws one row of the list in MoveStructurePanel. SetStructure has to come first, because Refresh
 * and the click both read the structure it stores. A click moves the view there and then raises
 * StructureClicked; the frame changes only when SetChosen is called, so the panel decides which
 * row is marked.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A structure that can be moved. A touch goes there and chooses it.</summary>
[LanguageKeys]
public sealed class ComponentPanelMoveStructure : Component
{
    private const string Inside = "plot_inside";
    private const string Outside = "plot_outside";

    [Wired] private Image structureImage = null!;
    [Wired] private Label structureName = null!;
    [Wired] private Label structurePosition = null!;
    [Wired] private Image frame = null!;

    public Structure Structure { get; private set; } = null!;

    public EventSlot<Structure> StructureClicked { get; } = new();

    /// <summary>
    /// Only an interior slot is described as inside; an interior slot at position 7 gives that text
    /// followed by " - 7".
    /// </summary>
    public static string DescribePlot(Structure structure) =>
        $"{LanguageContext.GetText(structure.Slot?.subtype == SlotTypeConverter.Get(SlotType.Interior) ? Inside : Outside)} - {structure.Position}";

    public void SetStructure(Structure structure)
    {
        Structure = structure;
        Refresh();
    }

    public void Refresh()
    {
        structureImage.Sprite = StructurePictures.Find(Structure);
        structureName.Text = $"{LanguageContext.GetServerLanguageEntry(Structure.Name)} {Structure.Level}";
        structurePosition.Text = DescribePlot(Structure);
    }

    public void SetChosen(bool isChosen) => frame.Object.SetActive(isChosen);

    private void OnStructureClicked()
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        CityUtils.GoToStructure(Structure);
        StructureClicked.RaiseNow(this, Structure);
    }
}
