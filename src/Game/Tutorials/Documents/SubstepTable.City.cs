/*
 * Registers how the guide acts out substeps about structures: moving the camera, selecting,
 * building, upgrading and pressing buttons. Those that need more than one action are
 * SubstepActions whose Begin, IsDone and Point look up the structure, plot, bar or window anew at
 * each look rather than hold on to it. The Find methods give null for what is not there; the
 * pointing methods return true to wait and false to count a look in vain.
 */
using static Solvane.Game.Tutorials.GuidedAction;

namespace Solvane.Game.Tutorials;

/// <content>Structures and their plots.</content>
public static partial class SubstepTable
{
    private static SlotSelectionPanel? Bar => SlotSelectionPanel.Shown;

    private static void RegisterCity()
    {
        Do<MoveCameraToStructureSubstepClient>(one => MoveCamera(one.target, one.instant));
        Do<ShowStructurePopupSubstepClient>(one => SelectStructure(one.structure));
        // The tap does not end this one, so Point ignores what it is handed; the selection does,
        // whether it came from the tap, from Begin or from the player alone.
        Add<SelectStructureSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            Begin = one.invokeButton ? () => SelectStructure(one.target) : null,
            IsDone = () => IsSelected(one.target),
            Point = _ => PointAtStructure(one.target),
        });
        Await<AwaitStructureClickedSubstepClient>(one => IsSelected(one.target));
        // A structure that is not there has no level, and null >= target_level is false, so the
        // wait goes on.
        Await<AwaitStructureUpgradeSubstepClient>(one => FindStructure(one.target)?.Level >= one.target_level);
        Await<AwaitStructureDemolishSubstepClient>(one => FindStructure(one.target) == null);

        // Either Begin clicks the button and the substep ends at once, or Point is set and the
        // player's tap ends it.
        Add<PressActionPanelButtonSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            Begin = one.invoke_button ? () => Run(FindAction(one), button => button.Click()) : null,
            Point = one.invoke_button ? null : complete => PointAt(FindAction(one), complete),
        });
        // Two taps: the first selects the structure and ends nothing, the second presses the
        // button in its bar and completes.
        Add<PressStructureStatusButtonSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            Point = complete => IsSelected(one.structure) ? PointAt(FindAction(one.button), complete) : PointAtStructure(one.structure),
        });

        Do<OpenBuildPanelSubstepClient>(one => OpenBuildList(one.structure));
        Add<SelectBuildStructureSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            Point = complete => PointAtEntry(StructureTypeConverter.Get(one.structure), complete),
        });
        Add<UpgradeStructureSubstepClient>((tutorial, step, one) =>
        {
            // A level of 0 is taught as level 1.
            BuildingLesson lesson = BuildingLesson.Plain(StructureTypeConverter.Get(one.structure), Math.Max(one.level, 1), one.instant);
            return new SubstepAction(tutorial, step)
            {
                IsDone = () => Player.GetCurrentHome() is { } home && lesson.IsDone(home),
                Point = _ => Teach(lesson),
            };
        });
        Press<PressUpgradeStructureSubstepClient>(one => FindConfirm(one.instant));
    }

    private static Structure? FindStructure(string? subtype) =>
        Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(StructureTypeConverter.Get(subtype));

    private static SlotInstance? FindPlot(string? structure) => FindStructure(structure) is { } built
        ? SlotController.GetSlotController()?.Get(built)
        : null;

    private static bool IsSelected(string? structure) =>
        Bar?.GetSlotIdentifier() is { } plot && Player.GetCurrentHome()?.GetStructureBySlot(plot)?.subtype == structure;

    /// <summary>
    /// True without pointing while a window is open, so looks do not add up to MostLooks while the
    /// player is busy there.
    /// </summary>
    private static bool PointAtStructure(string? structure)
    {
        if (Guide is not { } guide || OpenWindow != null)
            return true;
        if (HudStateManager.GetHudState() != HudState.PlayerBase)
        {
            guide.Say("tutorial_hint_city");
            return guide.ShowOtherView();
        }

        string name = LanguageContext.GetServerLanguageEntry(FindStructure(structure)?.Name) ?? "";
        guide.Say("tutorial_hint_tap", name);
        return guide.LeadToPlot(FindPlot(structure), name);
    }

    private static bool SelectStructure(string? structure) =>
        Run(FindStructure(structure), built => CityUtils.InCity(() => CityUtils.GoToStructure(built)));

    private static bool MoveCamera(string? structure, bool instant) => Run(FindPlot(structure), plot => CityUtils.InCity(() =>
    {
        if (instant)
            (CitySelectionController.GetSelectionController()?.GetCameraController() as CameraController)?.SnapCameraPosition(
                plot.Transform.Position);
        else
            WorldUIController.ZoomToPosition(plot.Transform.Position);
    }));

    /// <summary>On the world map other things can be done than in the city.</summary>
    private static Button? FindAction(PressActionPanelButtonSubstepClient one)
    {
        // The exact text WorldMap leads to the map's buttons; another state, or none, means the
        // bar of the city.
        if (one.panel_state != nameof(HudState.WorldMap))
            return FindAction(one.action);
        var buttons = new List<WorldActionButton>();
        WorldSelectionController.GetWorldSelectionPanel()?.Object.GetAll(buttons);
        return buttons.Find(button => button.actionType.ToString() == one.action)?.Button;
    }

    private static Button? FindAction(string? action) => Enum.TryParse(action, out SlotButtonType type) ? Bar?.GetButton(type) : null;

    private static bool OpenBuildList(string? structure)
    {
        if (Player.GetCurrentHome() is not { } home || UIController.Window<BuildStructurePanel>() is not { } list
            || CityUtils.FindEmptySlot(home, StructureTypeConverter.Get(structure)) is not { } plot)
            return false;
        // Home and plot are handed over before the list opens; without an empty plot for the
        // structure it does not open.
        list.SetSlot(home, plot);
        return Open(list);
    }

    /// <summary>
    /// The entry is no Button, so the click is passed to the list by type, and then the substep
    /// completes.
    /// </summary>
    private static bool PointAtEntry(StructureType structure, Action complete) =>
        TutorialWindows.Known<BuildStructurePanel>() is { Object.ActiveInHierarchy: true } list
        && list.FindStructurePanelByType(structure) is { } entry
        && PointAt(entry.Object, message: null, () =>
        {
            list.TriggerButtonClick(structure);
            complete();
        });

    /// <summary>While there is nothing to tap the player is left alone.</summary>
    private static bool Teach(BuildingLesson lesson)
    {
        if (Player.GetCurrentHome() is not { } home || Guide is not { } guide)
            return false;
        // Leads back to the city. Outside it PointAtStructure does not get as far as the
        // structure, so null will do.
        if (HudStateManager.GetHudState() != HudState.PlayerBase)
            return PointAtStructure(structure: null);
        if (lesson.FindStep(home) is { } step)
            return lesson.Show(guide, step);
        // Takes away the last pointer and returns true, so the wait is not counted as a look in
        // vain.
        guide.CleanupTutorialUI();
        return true;
    }

    /// <summary>
    /// Null unless the confirm window is open; the research substeps use it too.
    /// </summary>
    private static Button? FindConfirm(
        bool instant) => TutorialWindows.Known<BaseConfirmPanel>() is { Object.ActiveInHierarchy: true } window
        ? instant ? window.confirmInstantButton : window.confirmButton : null;
}
