/*
 * Registers the substeps about research, training troops, dropships and finishing work early.
 * Where the goal lies behind another window, Point looks at what is open and points at the next
 * button, and just the last tap is given complete. Running work is recognised by the subtype
 * behind its timer: IsAbout compares it, IsFinished uses that to end a substep, and PointAtTimer
 * to find the row to tap.
 */
using static Solvane.Game.Tutorials.GuidedAction;

namespace Solvane.Game.Tutorials;

/// <content>Research, troops and dropships, and what makes them come sooner.</content>
public static partial class SubstepTable
{
    private static void RegisterWork()
    {
        Do<OpenResearchPanelSubstepClient>(_ => Open(UIController.Window<ResearchOverviewPanel>()));
        Press<SelectResearchCategoryButtonSubstepClient>(one => FindCategory(one.category));
        // While the overview is there, the tap on the category completes nothing; afterwards the
        // tap on the node in the tree does.
        Add<SelectResearchNodeSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            // From the fields of research it is two taps away.
            Point = complete => FindCategory(one.category) is { } category ? PointAt(category)
                : PointAt(ButtonOf(FindTree()?.GetButton(one.research_subtype ?? "")), complete),
        });
        // The confirm window is looked for first. Until it opens the start button is pointed at,
        // whose tap ends nothing; then the tap on the confirm button completes.
        Add<PressUpgradeResearchSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            Point = complete => FindConfirm(one.instant) is { } confirm ? PointAt(confirm, complete) : PointAt(FindTree()?.StartButton),
        });
        Add<PressOngoingResearchButtonSubstepClient>((tutorial, step, one) => new SubstepAction(tutorial, step)
        {
            IsDone = one.instant ? () => IsFinished(one.research_subtype) : null,
            Point = complete => PointAtTimer(one.research_subtype, complete),
        });
        // The empty action keeps the tap from ending the substep; IsFinished decides.
        Lead<PressInstantFinishButtonSubstepClient>(one => IsFinished(one.GetTargetSubtype()),
            (one, _) => PointAtTimer(one.GetTargetSubtype(), () => { }));

        Press<SelectUnitButtonSubstepClient>(one => ButtonOf(FindRow<UnitPanel>(row => row.Unit.subtype == one.unit)));
        Press<PressProduceUnitSubstepClient>(one =>
            FindRow<TroopBuildingPanel>() is { } window ? one.instant ? window.instantTrainButton : window.standardTrainButton : null);

        Press<SelectOwnedCarrierSubstepClient>(one => FindDropship(one.target_carrier_subtype));
        Do<OpenCarrierDetailsPanelSubstepClient>(one => OpenDropship(one.carrier, one.detail_state));
        Press<PressViewCarrierLevelUpSubstepClient>(_ => FindRow<HangerBayPanel>() == null ? null : FindButton("upgradeButton"));
        // The first level also chooses the class.
        Press<SelectCarrierLevelUpSubstepClient>(
            one => ButtonOf(FindRow<ComponentPanelCarrierSpecialisationButton>(row => row.Carrier.subtype == one.carrier_subtype))
                ?? (FindRow<HangarBayUpgradeDropshipPanel>() == null ? null : FindButton("upgradeButton")),
            one => one.message);
    }

    private static Button? FindCategory(string? category) =>
        FindRow<ResearchOverviewPanel>()?.GetButton(EnumUtils.GetResearchCategoryType(category));

    private static ResearchPanel? FindTree() => FindRow<ResearchPanel>();

    /// <summary>Whether the work is over, or the player chooses what to finish it with.</summary>
    private static bool IsFinished(string? subtype) =>
        IsOpen(nameof(SpeedUpPanel)) || TimerLists.GetRunning().TrueForAll(timer => !IsAbout(timer, subtype));

    private static bool IsAbout(GameTimer? timer, string? subtype) =>
        timer != null && (GameTimerUtils.GetBoostable(timer) as GameData)?.subtype == subtype;

    /// <summary>What is under way stands in some windows, and always among the timers of the HUD, which are unfolded for it.</summary>
    private static bool PointAtTimer(string? subtype, Action complete)
    {
        if (FindRow<ExpandedTimerComponentPanel>(row => IsAbout(row.Timer, subtype)) is { } inWindow)
            return PointAt(ButtonOf(inWindow), complete);
        // With another window open the timers of the HUD are left alone, and true keeps the wait
        // from counting.
        if (OpenWindow != null || UIController.GetUIController()?.mainHudPanel is not { } hud)
            return true;
        var timers = new List<ExpandedTimerComponentPanel>();
        hud.Object.GetAll(timers);
        if (timers.Find(row => IsAbout(row.Timer, subtype)) is { } found)
            return PointAt(ButtonOf(found), complete);
        // The row is looked for again at the next look. False counts as a look in vain, so work
        // that has no row ends the substep after MostLooks of them instead of holding it up.
        hud.SetTimerPanelState(expanded: true);
        return false;
    }

    private static Button? FindDropship(string? subtype) =>
        ButtonOf(FindRow<ComponentPanelDropship>(row => row.Carrier.subtype == subtype));

    /// <param name="subtype">The class of the dropship.</param>
    /// <param name="details">The name of the button that leads on from there, if any.</param>
    private static bool OpenDropship(string? subtype, string? details)
    {
        // The order matters: the dropship is looked for once the bay has been opened, and the
        // details button once the dropship has been clicked. What is not found is passed over, and
        // any open window counts as success.
        HangerBayPanel.Open();
        FindDropship(subtype)?.Click();
        if (details != null)
            FindButton(details)?.Click();
        return OpenWindow != null;
    }
}
