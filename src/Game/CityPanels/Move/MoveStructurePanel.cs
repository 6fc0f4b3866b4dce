/*
 * Lists the movable structures of a player who has an alliance and sends the move of the chosen
 * one to a plot number. A choice comes from a click on a row or from a selection in the city, and
 * both end in Choose, which keeps chosenStructure, the row frames, the plot numbers in the city,
 * the input field and the button in step. OnConfirmClick then reads the number back from the input
 * field, whether it was proposed, typed or picked in the city. Structure events and membership
 * changes refill or redraw the rows.
 */
using System.Globalization;

namespace Solvane.Game.CityPanels;

/// <summary>Moves a structure to a free plot of its kind. The city stays in sight beside it, and both can be chosen there.</summary>
[LanguageKeys]
public sealed class MoveStructurePanel : WindowPanel
{
    private const string Nothing = "---";
    private const string FreePlots = "move_structure_free_plots";
    private const string Failed = "move_structure_failed";
    private const string ChooseFree = "move_structure_choose_free";

    [Wired] private Label structureToMove = null!;
    [Wired] private Label freePlots = null!;
    [Wired] private InputField inputField = null!;
    [Wired] private Button confirmButton = null!;
    [Wired] private SceneObject confirmSpinner = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect moveableStructuresScrollview = null!;
    [Wired] private ComponentPanelMoveStructure moveableStructureTemplate = null!;
    [Wired] private UIRect noAllianceNote = null!;

    private readonly RowList<ComponentPanelMoveStructure, Structure> rows = new();
    private readonly RequestButton request;
    private Structure? chosenStructure;

    public MoveStructurePanel()
    {
        request = new RequestButton(this);
        this.Follow(hub => hub.StructureEvent, Refresh);
        this.WhenMembershipChanges(ListStructures);
        // A selection that is no CitySelection arrives as null, which OnSelected ignores.
        this.Listen(hub => hub.SelectionEvent, (_, args) => OnSelected((args.selection as CitySelection)?.GetSlotInstance()));
    }

    /// <summary>The city is to be seen.</summary>
    public override bool DisableBlur => true;

    public override bool ClosesFromOutside => false;

    /// <summary>In the city, whatever the player looks at.</summary>
    public static void Open() => CityUtils.InCity(() => UIController.ShowAlone<MoveStructurePanel>());

    protected override void HandleEnabled()
    {
        ShowHud(false);
        rows.EmptyNote = noAllianceNote.Object;
        // The rows are filled before Choose goes through them to take off the frames.
        ListStructures();
        Choose(null);
        listView.ResetVertical(1);
    }

    /// <summary>
    /// The HUD that was hidden on opening has to come back here. Choose(null) also hands the city
    /// an empty set of plots, so that no numbers are left from this window.
    /// </summary>
    protected override void HandleDisabled()
    {
        ShowHud(true);
        rows.Clear();
        Choose(null);
    }

    private void Refresh()
    {
        // One that the player has ordered to be taken down may have gone by now.
        if (!FindStructures().SequenceEqual(rows.Items))
            ListStructures();
        // A move or a new level can leave the list itself equal, so the rows redraw their name,
        // level and plot in either case.
        foreach (ComponentPanelMoveStructure row in rows.Rows)
            row.Refresh();
    }

    /// <summary>What the player has chosen and written stays, unless that structure has gone.</summary>
    private void ListStructures()
    {
        rows.Fill(moveableStructuresScrollview, moveableStructureTemplate, FindStructures(), (row, structure) =>
        {
            row.SetStructure(structure);
            row.SetChosen(structure == chosenStructure);
            row.StructureClicked.Add((_, clicked) => Choose(clicked));
        });
        // Compared after the fill, against the new items. Calling Choose only when the structure
        // is gone matters, since it would replace a typed number with the first free plot.
        if (chosenStructure != null && !rows.Items.Contains(chosenStructure))
            Choose(null);
    }

    private static void ShowHud(bool shown) => UIController.GetUIController()?.mainHudPanel?.ShowElements(shown);

    /// <summary>The crane belongs to the alliance.</summary>
    private static IEnumerable<Structure> FindStructures() => Player.GetCurrentPlayer() is { } player && player.HasAlliance()
        ? player.GetHome()?.structures.Where(MoveStructureItemTask.IsMovable) ?? []
        : [];

    /// <summary>
    /// The one place that sets chosenStructure. With free plots 4, 9 and 12 the label lists all
    /// three and the field proposes "4". With none the field is empty while the button still goes
    /// by the structure alone; OnConfirmClick then fails to parse the text and shows the note.
    /// </summary>
    private void Choose(Structure? structure)
    {
        chosenStructure = structure;
        foreach (ComponentPanelMoveStructure row in rows.Rows)
            row.SetChosen(row.Structure == structure);
        List<int> free = structure?.City is { } city ? [.. MoveStructureItemTask.GetFreePlots(city, structure)] : [];
        structureToMove.Text = structure == null
            ? Nothing
            : $"{LanguageContext.GetServerLanguageEntry(structure.Name)}, {ComponentPanelMoveStructure.DescribePlot(structure)}";
        // Numbers for which FindPlot has no slot are dropped; without a structure the sequence is
        // empty.
        WorldUIController.Get()?.ShowNumbers(free.Select(number => FindPlot(structure, number)).OfType<SlotInstance>());
        freePlots.Text = structure == null ? "" : LanguageContext.GetText(FreePlots, string.Join(", ", free));
        inputField.Text = free.Count > 0 ? free[0].ToString(CultureInfo.InvariantCulture) : "";
        ButtonUtils.ChangeButtonType(structure == null ? ButtonType.Disabled : ButtonType.GreenActive, confirmButton);
    }

    /// <summary>
    /// Looks only among plots of the structure's own slot kind, because a number alone doesn't tell
    /// an inside plot from an outside one.
    /// </summary>
    private static SlotInstance? FindPlot(Structure? structure, int number) =>
        structure?.Slot?.subtype is { } kind ? SlotController.GetSlotController()?.Get(kind, number) : null;

    /// <summary>While a number is typed, the city only shows which plot that is.</summary>
    private void OnSelected(ISlotIdentifier? plot)
    {
        if (plot == null || inputField.IsEditing)
            return;
        // Kind and position are compared together. A plot with a listed structure chooses that
        // structure; otherwise a plot of the chosen structure's kind only fills in its number, and
        // one of another kind changes nothing.
        if (rows.Items.FirstOrDefault(one =>
            one.Slot?.subtype == plot.GetSlotSubtype() && one.Position == plot.GetSlotPosition()) is { } structure)
        {
            // Choosing it again would overwrite the number already in the field.
            if (structure == chosenStructure)
                return;
            Choose(structure);
            EngineUIUtils.ScrollToObject(listView, rows.Find(structure)!.UIRect!);
        }
        else if (chosenStructure?.Slot?.subtype == plot.GetSlotSubtype())
        {
            inputField.Text = plot.GetSlotPosition().ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The city shows which plot the player means.</summary>
    private void OnNumberChanged(string text)
    {
        // Text set by Choose or OnSelected doesn't move the view, as the field isn't being edited
        // then. NumberStyles.None accepts digits alone: "12" passes, "-1" and " 12" do not.
        if (inputField.IsEditing && int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            CityUtils.GoToPlot(FindPlot(chosenStructure, number));
    }

    private void OnConfirmClick()
    {
        // Without a chosen structure or the item that the move uses up, the click ends silently.
        if (chosenStructure is not { } structure
            || Player.GetCurrentPlayer()?.Inventory.Get(MoveStructureItemTask.ItemSubtype) is not { } item)
            return;
        // Text that is no number and a request that returns false both fall through to the log and
        // the note below. ShowMoved is handed over as a callback and keeps the structure of this
        // click, even if the choice changes meanwhile.
        if (int.TryParse(inputField.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int position)
            && request.Run(new MoveStructureItemTask(item, structure, position, ActionLocation.Structure), confirmButton,
                confirmSpinner, () => ShowMoved(structure)))
            return;
        LogUtils.LogWarning("Failed to move");
        FrameNotes.Of(this)?.Show(LanguageContext.GetText(Failed), LanguageContext.GetText(ChooseFree));
    }

    private static void ShowMoved(Structure structure)
    {
        ActivityManager.CloseWindows(true);
        CityUtils.GoToStructure(structure);
    }
}
