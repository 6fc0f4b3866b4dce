/*
 * Shows the selected plot's name and level and switches on the buttons that SlotActions offers and
 * CanDo allows. Init sets the plot, and UpdateUI redraws from the city's present state when the
 * bar is enabled, when a structure or alliance event comes in or when the language changes. While
 * an upgrade offers Speedup or RequestHelp, a call each second watches for the moment when
 * finishing becomes free.
 */
namespace Solvane.Game.CityScene;

/// <summary>The bar with everything that can be done with the selected plot.</summary>
public sealed partial class SlotSelectionPanel : Component
{
    private const string EmptyPlot = "empty_plot";
    /// <summary>
    /// The one key under which the call each second is started, looked up and cancelled.
    /// </summary>
    private const string FreeCall = nameof(FreeUpdate);

    [Wired] private Label currentlySelectedText = null!;

    /// <summary>
    /// Filled in HandleCreated; until then GetButton finds nothing.
    /// </summary>
    private readonly List<SlotButtonIdentifier> buttons = [];
    private readonly RequestButton request;
    private SlotInstance? slotIdentifier;

    public SlotSelectionPanel()
    {
        request = new RequestButton(this);
        this.Follow(hub => hub.StructureEvent, UpdateUI);
        // Only members can ask for help, and once.
        this.Follow(hub => hub.AllianceEvent, UpdateUI);
        this.WhenLanguageChanges(UpdateUI);
    }

    /// <summary>Null while no plot is selected.</summary>
    public static SlotSelectionPanel? Shown =>
        UIController.Part<SlotSelectionPanel>() is { Object.ActiveInHierarchy: true } bar ? bar : null;

    public SlotInstance? GetSlotIdentifier() => slotIdentifier;

    /// <summary>Shows what can be done with a plot.</summary>
    public void Init(SlotInstance? slot)
    {
        slotIdentifier = slot;
        request.Forget();
        // The new plot may need no watching. UpdateUI starts the call again if it does.
        Cancel(FreeCall);
        // A hidden bar only remembers the plot; HandleEnabled draws it later.
        if (Object.ActiveInHierarchy)
            UpdateUI();
    }

    public void Refresh() => Init(slotIdentifier);

    /// <summary>Null when the bar has no button of that kind.</summary>
    public Button? GetButton(SlotButtonType buttonType) => buttons.Find(one => one.ButtonType == buttonType)?.Button;

    protected override void HandleCreated()
    {
        // Hidden buttons must be included, or those that start switched off could never be shown
        // or clicked.
        Object.GetAll(buttons, inactive: true);
        foreach (SlotButtonIdentifier one in buttons)
            one.Button.Clicked.Add(() => OnClick(one.ButtonType));
        currentlySelectedText.Text = "";
    }

    protected override void HandleEnabled() => UpdateUI();

    protected override void HandleDisabled()
    {
        Cancel(FreeCall);
        // The plot stays selected, so the bar shows it again when it is next enabled.
        TellTutorials(isSelected: false);
    }

    private void TellTutorials(bool isSelected)
    {
        if (slotIdentifier is { } slot)
            CorePlayerEvents.FireTutorialEvent(new TutorialEventSlotArgs(slot.GetSlotType(), slot.GetSlotPosition(), isSelected));
    }

    /// <summary>
    /// Looked up anew each time, so that a structure built or demolished since the last call is
    /// noticed. Null for no plot, no home city or an empty plot.
    /// </summary>
    private Structure? GetStructure() => slotIdentifier == null ? null : Player.GetCurrentHome()?.GetStructureBySlot(slotIdentifier);

    private void UpdateUI()
    {
        if (slotIdentifier == null || Player.GetCurrentHome() == null)
            return;
        Structure? structure = GetStructure();
        currentlySelectedText.Text = structure == null
            ? LanguageContext.GetText(EmptyPlot)
            : $"{LanguageContext.GetServerLanguageEntry(structure.Name)} - {StructureTexts.LevelOf(structure)}";

        List<SlotButtonType> available = SlotActions.GetAvailableButtons(structure);
        foreach (SlotButtonIdentifier button in buttons)
            button.Object.SetActive(available.Contains(button.ButtonType) && CanDo(button.ButtonType));
        // Sent with each redraw, not just when the selection changes, and after the buttons have
        // been switched.
        TellTutorials(isSelected: true);
        if (structure != null && available.Contains(SlotButtonType.Collect))
            ShowCollect(structure);
        // Time running out raises no event here, hence the call each second. The check for a
        // scheduled one keeps redraws from starting a second.
        if ((available.Contains(SlotButtonType.Speedup) || available.Contains(SlotButtonType.RequestHelp)) && !IsScheduled(FreeCall))
            this.EachSecond(FreeCall, FreeUpdate);
    }

    private void ShowCollect(Structure structure)
    {
        SlotButtonIdentifier collect = buttons.Find(one => one.ButtonType == SlotButtonType.Collect)!;
        // Falls back to the button's first icon, so that the sprite of the plot shown before does
        // not stay.
        collect.buttonIcon?.Sprite =
            SpriteResourceUtils.GetBundleSprite(EnumUtils.GetCurrencySpriteNameFromResourceName(structure.subtype)) ?? collect.DefaultIcon;
    }

    /// <summary>Offers to finish at once as soon as that costs nothing.</summary>
    private void FreeUpdate()
    {
        // Init cancels this call, and UpdateUI then finds VipComplete on offer and does not start
        // it again.
        if (GetStructure() is { } structure && SlotActions.CanFinishNow(structure))
            Refresh();
    }
}
