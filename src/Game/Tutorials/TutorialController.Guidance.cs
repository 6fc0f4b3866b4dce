namespace Solvane.Game.Tutorials;

/// <content>Points at what the player is to tap. A tap anywhere then counts as one on it.</content>
public sealed partial class TutorialController
{
    [Wired] private TutorialOverlay tutorialOverlay = null!;
    [Wired] private UIRect tutorialSpotlight = null!;
    [Wired] private Button tutorialMaskButton = null!;
    [Wired] private TutorialSelectPlotWorldCanvas tutorialSelectPlotWorldCanvas = null!;
    [Wired] private TutorialHint tutorialHint = null!;

    private Action? tapped;
    private bool hasSpotlight;
    private bool hasMask;
    private bool hasCaption;
    private bool hasHintBeside;

    /// <summary>What the arrow points at has left the screen by itself.</summary>
    public bool HasLostTarget => hasMask && tutorialOverlay.IsTargetGone;

    public void UpdateTutorialOverlay(bool overlay, bool spotlight, bool mask)
    {
        tutorialOverlay.Object.SetActive(overlay);
        if (!overlay)
            tutorialOverlay.ClearTrackedObject();
        (hasSpotlight, hasMask) = (spotlight, mask);
        ShowWhatCanBeReached();
    }

    /// <summary>Takes away whatever pointed somewhere.</summary>
    public void CleanupTutorialUI()
    {
        tapped = null;
        ArrangeOverlay(hasPointer: true, isHintBeside: false);
        hasCaption = false;
        tutorialHint.Object.SetActive(false);
        UpdateTutorialOverlay(overlay: false, spotlight: false, mask: false);
    }

    /// <summary>The guide says a line.</summary>
    public void Say(string key, params object?[] arguments) => SayText(LanguageContext.GetText(key, arguments));

    /// <param name="text">In the player's language.</param>
    public void SayText(string text) => tutorialHint.Say(text);

    /// <summary>Points at a button; false when it is not there.</summary>
    public bool ShowOverlayOnButton(Button? button) =>
        button is { Object.ActiveInHierarchy: true } && ShowOverlayOn(button.Object, button.Click);

    /// <summary>Points at a part of a window or of the HUD.</summary>
    /// <param name="target">Where to point.</param>
    /// <param name="tap">What a tap does.</param>
    public bool ShowOverlayOn(SceneObject target, Action tap)
    {
        (hasCaption, tapped) = (false, tap);
        tutorialOverlay.SetTrackedCanvasObject(target);
        UpdateTutorialOverlay(overlay: true, spotlight: true, mask: true);
        return true;
    }

    /// <inheritdoc cref="LeadToPlot"/>
    public bool ShowOverlayOnPlot(SlotInstance? plot, string captionKey) => LeadToPlot(plot, LanguageContext.GetText(captionKey));

    /// <summary>Leads to a plot and selects it with the next tap; false when there is none.</summary>
    public bool LeadToPlot(SlotInstance? plot, string caption)
    {
        if (plot == null || HudStateManager.GetHudState() != HudState.PlayerBase
            || CitySelectionController.GetSelectionController()?.GetCurrentSelection() is not { } selection)
            return false;
        // What can be done with the last building would only lead astray.
        if (selection.GetSelectedObject() != plot.Object)
            selection.Deselect();
        WorldUIController.ZoomToPosition(plot.Transform.Position);
        SpriteRenderer outline = plot.outlineRenderer;
        Vector2 size = (outline.Sprite?.Size ?? default) * outline.Transform.LocalScale.X;
        Vector2 offset = TutorialOffsets.GetCanvasOffset(plot.GetSlotType());
        return ShowOverlayInView(plot.Object, size, caption, offset, () => selection.SetSelectedObject(plot.Object, true));
    }

    /// <summary>Points at something that stands in the city or on the world map, and is not covered by windows.</summary>
    /// <param name="target">Where to point.</param>
    /// <param name="size">How large it is there.</param>
    /// <param name="caption">Floats over it.</param>
    /// <param name="captionOffset">From its middle, on the screen.</param>
    /// <param name="tap">What a tap does.</param>
    public bool ShowOverlayInView(SceneObject target, Vector2 size, string caption, Vector2 captionOffset, Action tap)
    {
        (hasCaption, tapped) = (true, tap);
        tutorialSelectPlotWorldCanvas.SetText(caption);
        tutorialSelectPlotWorldCanvas.SetTrackedObject(target, captionOffset, default);
        tutorialOverlay.SetTrackedWorldObject(target, default, size);
        UpdateTutorialOverlay(overlay: true, spotlight: true, mask: true);
        return true;
    }

    /// <summary>Leads back to the city, or out of it.</summary>
    public bool ShowOtherView() => ShowOverlayOnButton(HudStateManager.Get()?.FindViewButton());

    /// <param name="hasPointer">An arrow points at what is shown.</param>
    /// <param name="isHintBeside">The guide stands beside it, not at the edge of the screen.</param>
    public void ArrangeOverlay(bool hasPointer, bool isHintBeside)
    {
        tutorialOverlay.ShowPointer(hasPointer);
        hasHintBeside = isHintBeside;
        ShowWhatCanBeReached();
    }

    /// <summary>The button that collects an objective's reward, in the missions window.</summary>
    public Button? FindObjectiveCollectButton(string objective, int level) => UIController.Window<MissionPanel>()?.GetMainScrollElements()
        .FirstOrDefault(row => row.GetObjective().subtype == objective && row.GetLevel() == level)?.collectButton;

    /// <summary>The same mask lies over one target after the other, and a double click is meant for the first alone.</summary>
    private void OnMaskClick()
    {
        if (!tutorialOverlay.IsReachable)
            return;
        Input.NoteRenewed(tutorialMaskButton.Object);
        tapped?.Invoke();
    }

    /// <summary>A window that has come between stays in the player's hands.</summary>
    private void ShowWhatCanBeReached()
    {
        bool isReachable = tutorialOverlay.IsReachable && !IsCelebrating;
        tutorialSpotlight.Object.SetActive(hasSpotlight && isReachable);
        tutorialMaskButton.Object.SetActive(hasMask && isReachable);
        tutorialSelectPlotWorldCanvas.Object.SetActive(hasCaption && isReachable);
        if (hasMask)
        {
            tutorialHint.Object.SetActive(isReachable);
            if (hasHintBeside)
                tutorialHint.StandBeside(tutorialOverlay.UIRect!);
            else
                tutorialHint.KeepAwayFrom(tutorialOverlay);
        }
    }
}
